/**
 * Tells a browser which language the app speaks: its voice, its fonts and its translator go by it.
 */
export function setPageLanguage(code: string) {
  document.documentElement.lang = code;
}
