import { openRoute } from './router';

export const healthRoutes = [
  openRoute('GET', '/api/health/quick', () => ({
    status: 'operational',
    message: 'Server is running',
    timestamp: new Date().toISOString(),
  })),
];
