import { configService } from '@/config/configService';

/** Where the service keeps its films. */
const videoHost = process.env.EXPO_PUBLIC_VIDEO_HOST ?? 'media.tavrin.example';

/** Recordings on the web platform itself; only that of a local service is not encrypted. */
const isOnPlatform = (link: string) => link.startsWith(`${configService.getEnv().Platform}/`);

/** Players get no other than encrypted links. */
export const toSafeUrl = (link: string) =>
  isOnPlatform(link) ? link : link.replace('http://', 'https://');

/** The host of a link that may be played at all. */
function getSafeHost(url: string): string | undefined {
  try {
    const { protocol, host } = new URL(url);
    return protocol === 'https:' || isOnPlatform(url) ? host : undefined;
  } catch {
    return undefined;
  }
}

export const isSafeMedia = (url: string): boolean => getSafeHost(url) !== undefined;

/** Whether a link leads to a film of the service or to a recording. */
export function isValidMedia(url: string): boolean {
  const host = getSafeHost(url);
  return host !== undefined && (host === videoHost || isOnPlatform(url) || url.includes('.mp3'));
}
