/** Prices are no tags: "Bids <$80, <EUR5 and <EUR 75 as offers hold >$85". */
const tags = /<(?:\/?(?:h[1-6]|[a-z][a-z:-]*)(?:[\s/]+[a-z][^>]*|[\s/]*)|[!?][^>]*)>/gi;

/** Puts a text in place of every image. */
export const replaceImageTagSigns = (html: string, replacement = ' '): string =>
  html.replace(/<img[^>]*>/g, replacement);

/** Puts a text in place of every tag. */
export const replaceTagSigns = (html: string, replacement = ' '): string =>
  html.replace(tags, replacement);

export const replaceHtmlTagsFromString = (text: string): string => replaceTagSigns(text, '');

/** Without tags, on lines that hold no tabs. */
export const parseStringFromHtml = (text: string): string =>
  replaceHtmlTagsFromString(text).replaceAll('\t', ' ');

/** Puts a text in place of every tag, and of everything from a "<" that is never closed. */
export const getHtmlToPlainText = (html: string, replacement = ' '): string =>
  html.replace(/<[^>]*>?/g, replacement);

/** Takes out the space that indents tags, with the "<" after it, and trims the text. */
export const removeAllSpacesFromString = (text: string, replacement = ' '): string =>
  text.replace(/\s{2,}</g, replacement).trim();
