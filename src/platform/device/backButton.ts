import { BackHandler } from 'react-native';

/** Gives true when it has dealt with the press, so that older listeners do not hear of it. */
export type BackListener = () => boolean;

/** Listens to the back button, newest listener first; gives the unsubscribe function. */
export function subscribeBackButton(listener: BackListener): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
