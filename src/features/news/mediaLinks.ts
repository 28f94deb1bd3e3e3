/** Where the service keeps its films. */
const videoHost = process.env.EXPO_PUBLIC_VIDEO_HOST ?? 'media.tavrin.example';

/** Players get no other than encrypted links. */
export const toSafeUrl = (link: string) => link.replace('http://', 'https://');

/** Whether a link leads to a film of the service or to a recording. */
export function isValidMedia(url: string): boolean {
  try {
    const { protocol, host } = new URL(url);
    return protocol === 'https:' && (host === videoHost || url.includes('.mp3'));
  } catch {
    return false;
  }
}
