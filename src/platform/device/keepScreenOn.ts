import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let count = 0;

/** Keeps the phone from locking itself; gives the function that ends this. */
export function keepScreenOn(): () => void {
  count += 1;
  const tag = String(count);
  activateKeepAwakeAsync(tag).catch(() => {});
  return () => {
    deactivateKeepAwake(tag).catch(() => {});
  };
}
