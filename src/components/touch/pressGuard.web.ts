import { guardClicks } from './guardClicks';
import { notePresses } from './notePresses';

guardClicks();
notePresses();

/** Props for the root of the app; in a browser the document's own listeners do their work. */
export const pressGuard = {};
