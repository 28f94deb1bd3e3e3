import {
  isAction,
  type Middleware,
  type MiddlewareAPI,
  type UnknownAction,
} from '@reduxjs/toolkit';

import type { OverlayId } from './names';
import type { NestedRoute } from './routeStateHelpers';

/** The focused route of a navigator, as the rest of the app sees it. */
export type RouteRecord = {
  key: string;
  name: string;
  params?: Record<string, unknown>;
};

export type NavStateChangeEvent = {
  /** "global" for the root container, the owning sheet's id for a sheet's own container. */
  navigatorName: string;
  /** Absent when the container has just become ready. */
  route?: RouteRecord;
  nextRoute?: RouteRecord;
  /** The routes around the next one, the nearest first. */
  around?: readonly NestedRoute[];
};

export type OverlayStateChangeEvent = {
  /** The shown overlay, or "close-overlay" when the top one was dismissed. */
  id: OverlayId;
  params?: Record<string, unknown>;
};

export type ActionDispatchEvent = {
  store: MiddlewareAPI;
  action: UnknownAction;
};

function createChannel<Message>() {
  let listeners: readonly ((message: Message) => void)[] = [];

  return {
    emit(message: Message) {
      for (const listener of listeners) listener(message);
    },
    subscribe(listener: (message: Message) => void) {
      // Wrapped, so that the same function can listen twice and leave once.
      const entry = (message: Message) => listener(message);
      listeners = [...listeners, entry];
      return () => {
        listeners = listeners.filter((other) => other !== entry);
      };
    },
  };
}

const navigation = createChannel<NavStateChangeEvent>();
const overlays = createChannel<OverlayStateChangeEvent>();
const actions = createChannel<ActionDispatchEvent>();
const items = createChannel<unknown>();

/** Tells every listener about each action, once the store has applied it. */
const middleware: Middleware = (store) => (next) => (action) => {
  const result = next(action);
  if (isAction(action)) actions.emit({ store, action });
  return result;
};

/**
 * The app event bus. Each `subscribe...` and `addItemListener` returns the function that ends it.
 */
export const eventBus = {
  emitNavStateChange: navigation.emit,
  subscribeNavStateChange: navigation.subscribe,
  emitOverlayStateChange: overlays.emit,
  subscribeOverlayStateChange: overlays.subscribe,
  subscribeActionDispatch: actions.subscribe,
  /** Realtime items of every kind come this way; each listener picks out its own. */
  emitItem: items.emit,
  addItemListener: items.subscribe,
  middleware,
};
