export const isWebAddress = (url: string): boolean => /^https?:\/\/[^\s/]/i.test(url);

/** The origin of an http(s) address; nothing for any other text. */
export function getWebOrigin(url: string): string | undefined {
  try {
    return isWebAddress(url) ? new URL(url).origin : undefined;
  } catch {
    return undefined;
  }
}
