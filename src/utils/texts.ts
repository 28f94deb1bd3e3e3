const PIECE_LENGTH = 2000;

const capitalize = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

export const keepAlphaNumaricString = (text: string, replacement = ''): string =>
  text.replace(/[^a-zA-Z0-9]/g, replacement);

/** Capitals after blanks, quotes and opening brackets: "hello (world)" to "Hello (World)". */
export const capitalizeEachWord = (text: string, lowerFirst = false): string =>
  (lowerFirst ? text.toLowerCase() : text).replace(/(?<=^|[\s"'([{])\S/g, (letter) =>
    letter.toUpperCase(),
  );

/** The key of a label: "Key Sector" to "keySector". A word loses the 0 that it begins with. */
export function convertToCamelCase(text: string | null | undefined): string | undefined {
  if (!text) return undefined;
  return text.replace(/\b\w|[A-Z]|\s+/g, (match, index: number) => {
    if (match === '0') return '';
    return index === 0 ? match.trim().toLowerCase() : match.trim().toUpperCase();
  });
}

/** "price_forecast" to "Price Forecast". */
export const convertToPascal = (text: string): string =>
  (text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []).map(capitalize).join(' ');

/** "price forecast" to "Price Forecast"; what is in capitals already stays so. */
export const convertToPascalAnalytics = (text: string): string =>
  text === text.toUpperCase() ? text : text.toLowerCase().split(' ').map(capitalize).join(' ');

/** Pieces that speech can take one after the other, cut at blanks where there are any. */
export function splitString(text: string): string[] {
  const pieces: string[] = [];
  let start = 0;
  while (start + PIECE_LENGTH < text.length) {
    const blank = text.lastIndexOf(' ', start + PIECE_LENGTH);
    const end = blank > start ? blank : start + PIECE_LENGTH;
    pieces.push(text.slice(start, end));
    start = end === blank ? end + 1 : end;
  }
  if (start < text.length || start === 0) pieces.push(text.slice(start));
  return pieces;
}

/** The beginning of a text. No figure is cut into, because the rest would look like another one. */
export function cutText(text: string, length: number): string {
  const beginning = text.slice(0, length);
  return /^[.,]?\d/.test(text.slice(length)) ? beginning.replace(/\d[\d.,]*$/, '') : beginning;
}

/** Cuts a text at the first separator after the limit. */
export function validateLengthString(text: string, limit: number, separator: string): string {
  const end = text.length < limit ? -1 : text.indexOf(separator, limit);
  return end === -1 ? text : `${text.slice(0, end)}...`;
}
