export const openSocket = (address: string): WebSocket => new WebSocket(address);
