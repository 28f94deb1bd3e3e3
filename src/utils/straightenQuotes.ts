/** Phones type curly quotes and apostrophes, which the searches do not read. */
export const straightenQuotes = (text: string) => text.replace(/[“”]/g, '"').replace(/[‘’]/g, "'");

/** What to search for. Phones put a blank behind each word that they suggest. */
export const toWords = (typed: string) => straightenQuotes(typed).trim();

const fold = (text: string) => straightenQuotes(text).toLowerCase();

/** Where a text has the words of a search, whatever the case and the quotes of either; -1 if nowhere. */
export const findWords = (text: string, words: string) => fold(text).indexOf(fold(words));

export const hasWords = (text: string, words: string) => findWords(text, words.trim()) >= 0;
