/** An open quote would take in what follows it. */
export const closeQuote = (words: string) =>
  words.split('"').length % 2 === 0 ? `${words}"` : words;

/**
 * What somebody has typed, as one part of a longer query: of several words joined by OR, the others
 * would hold for the nearest alone.
 */
export const toQueryPart = (words: string) =>
  /\S\s+\S/.test(words) ? `(${closeQuote(words)})` : closeQuote(words);
