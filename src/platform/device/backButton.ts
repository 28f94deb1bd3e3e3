import { BackHandler } from 'react-native';

/** Returns true when it has handled the press; older listeners are then not called. */
export type BackListener = () => boolean;

/** Listens to the back button, newest listener first; gives the unsubscribe function. */
export function subscribeBackButton(listener: BackListener): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
