export * from '../pageTitle';
