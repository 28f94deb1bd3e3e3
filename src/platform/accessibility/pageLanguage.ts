/** Tells a browser which language the app speaks; phones know it from their settings. */
export function setPageLanguage(_code: string) {}
