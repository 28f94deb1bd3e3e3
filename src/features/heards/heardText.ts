import { parseStringFromHtml } from '@/utils/htmlText';

/** The text of a heard's markup, as one line. */
export const readHeardText = (markup = ''): string => parseStringFromHtml(markup);
