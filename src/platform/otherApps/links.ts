import { Linking } from 'react-native';

/**
 * Opens the address outside the app; rejects when nothing can open it. Whether anything can is not
 * asked first, because Android and iOS answer that only for schemes that the build names.
 */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}

/** The link that started the app, or null. */
export const getLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

/**
 * Hands each link that is opened while the app runs to the listener; gives the unsubscribe
 * function.
 */
export function subscribeLinks(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** What a link leads to is open. Only a browser has to be told. */
export const finishLink = (_url: string): void => {};
