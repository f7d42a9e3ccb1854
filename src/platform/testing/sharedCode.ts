export { loadSharedCode, reloadIfReplaced } from '../sharedCode';
