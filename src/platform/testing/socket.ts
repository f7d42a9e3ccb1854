import Client from 'ws';

export const openSocket = jest.fn((address: string) => new Client(address) as unknown as WebSocket);
