import { Linking } from 'react-native';

/** Whether some app on this device can open the address. */
export const canOpenLink = (url: string): Promise<boolean> => Linking.canOpenURL(url);

/** Opens the address outside the app; rejects when nothing can open it. */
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
