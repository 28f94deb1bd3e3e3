/** Every word capitalised, joined by single blanks. */
export const convertToPascal = (text: string) =>
  text
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)
    .map(capitalize)
    .join(' ');

/** The same for data types, of which those wholly in capitals are abbreviations and stay. */
export const convertToPascalAnalytics = (text: string) =>
  text === text.toUpperCase() ? text : text.toLowerCase().split(' ').map(capitalize).join(' ');

const capitalize = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);
