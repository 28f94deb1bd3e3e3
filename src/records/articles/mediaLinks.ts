/** Where the service keeps its films. */
const videoHost = process.env.EXPO_PUBLIC_VIDEO_HOST ?? 'media.tavrin.example';

/** Players get no other than encrypted links. */
export const toSafeUrl = (link: string) => link.replace('http://', 'https://');

/** The host of a link that may be played at all. */
function getSafeHost(url: string): string | undefined {
  try {
    const { protocol, host } = new URL(url);
    return protocol === 'https:' ? host : undefined;
  } catch {
    return undefined;
  }
}

export const isSafeMedia = (url: string): boolean => getSafeHost(url) !== undefined;

/** Whether a link leads to a film of the service or to a recording. */
export function isValidMedia(url: string): boolean {
  const host = getSafeHost(url);
  return host !== undefined && (host === videoHost || url.includes('.mp3'));
}
