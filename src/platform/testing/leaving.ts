export { askBeforeLeaving } from '../leaving';
