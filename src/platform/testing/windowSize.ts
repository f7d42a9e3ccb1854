export * from '../windowSize';
