import { decodeHTML } from 'entities';

const breaks = /<\/?(?:p|br|div|li|tr|td|h\d)\b[^>]*>/gi;
/** In "Buyers <80, sellers >85" there is none. */
const tags = /<[a-z/!][^>]*>?/gi;

/** What the markup of a heard says, as one line. */
export const readHeardText = (markup = ''): string =>
  decodeHTML(markup.replace(breaks, ' ').replace(tags, '')).replace(/\s+/g, ' ').trim();
