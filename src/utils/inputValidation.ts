const SCRIPT_CALL = /(?:^|\W)alert *\(.*\)/ims;

/** What a name typed by the user is checked for. */
export const inputValidation = {
  angleBrackets: ['<', '>'],

  /** Whether the text looks like a script that calls `alert`. */
  checkInjection: (text: string): boolean => SCRIPT_CALL.test(text),

  checkSpecialChars: (text: string, characters: readonly string[]): boolean =>
    characters.some((character) => text.includes(character)),
};
