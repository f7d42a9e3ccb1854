export * from '../motion';
