export { returnToField } from './lostFocus';
