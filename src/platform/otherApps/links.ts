import { Linking } from 'react-native';

/**
 * Opens the address outside the app; rejects when nothing can open it. Whether anything can is not
 * asked first, because Android and iOS answer that only for schemes that the build names.
 */
export async function openLink(url: string): Promise<void> {
  // Android would hand the pages of the web platform back to the app. It does not know them by this
  // path, which means the same to a browser.
  await Linking.openURL(url.replace('/web/index.html', '/web/./index.html'));
}

/** The link that started the app, or null. */
export const getLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

/**
 * Hands each link that is opened while the app runs to the listener; gives the unsubscribe
 * function. Only in a browser a way back leads to a link.
 */
export function subscribeLinks(listener: (url: string, isWayBack?: boolean) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** What a link leads to is open. Only a browser has to be told. */
export const finishLink = (_url: string, _isShown: () => boolean): void => {};

/**
 * The app cannot open what the link leads to. The system has only looked at the address before its
 * "#", so the link may belong to the browser.
 */
export const returnLink = (url: string): void => {
  if (url.startsWith('https:')) openLink(url).catch(() => {});
};
