import { decodeHTML } from 'entities';

const breaks = /<\/?(?:p|br|div|li|tr|td|h\d)\b[^>]*>/gi;
/** "Buyers <80, sellers >85" must not match. */
const tags = /<[a-z/!][^>]*>?/gi;

/** The text of a heard's markup, as one line. */
export const readHeardText = (markup = ''): string =>
  decodeHTML(markup.replace(breaks, ' ').replace(tags, '')).replace(/\s+/g, ' ').trim();
