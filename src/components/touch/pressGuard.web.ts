import { guardClicks } from './guardClicks';

guardClicks();

/** Props for the root of the app; in a browser a listener of the document catches such presses. */
export const pressGuard = {};
