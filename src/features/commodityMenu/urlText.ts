/** A part of an address as text; one that is not well escaped stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The text after the first occurrence of the mark; undefined without one. */
export const textAfter = (text: string | undefined, mark: string): string | undefined => {
  const index = text?.indexOf(mark) ?? -1;
  return index < 0 ? undefined : text?.slice(index + mark.length);
};

/** The entries of a parameter that holds several, with commas between them. */
export const getListFromURL = (url: string, name: string): string[] | undefined =>
  url
    .split('&')
    .findLast((piece) => piece.includes(`${name}=`))
    ?.split(`${name}=`)
    .slice(1, 2)
    .flatMap((list) => decode(list).split(','))
    .map((entry) => entry.trim())
    .filter(Boolean);

/**
 * The raw value of a parameter, cut at its first comma; "" when the address has none. A name that
 * is only part of another word does not count.
 */
export function getParamFromURL(url: string, name: string): string {
  const parts = url.split(/([&?,=])/);
  const index = parts.indexOf(name);
  return index < 0 ? '' : (parts[index + 2] ?? '');
}
