export { loadSharedCode } from '../sharedCode';
