/** Phones type curly quotes, which the searches do not read. */
export const straightenQuotes = (text: string) => text.replace(/[“”]/g, '"');
