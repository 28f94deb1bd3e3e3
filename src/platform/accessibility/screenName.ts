import { announce } from './screenReader';

/** Tells who cannot see it which screen has come to the front. Returns what ends its time there. */
export function tellScreenName(name: string): () => void {
  announce(name);
  return () => {};
}
