export { forgetFont } from '../fonts';
