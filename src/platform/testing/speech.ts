export * from '../speech';
