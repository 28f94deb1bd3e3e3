import type { Store } from '@reduxjs/toolkit';

let running: Store | undefined;

/** Called once, when the store has been built. */
export function setStore(store: Store) {
  running = store;
}

/** The running store, for code that stands outside components and effects. */
export function getStore(): Store {
  if (!running) throw new Error('The store has not been built yet');
  return running;
}
