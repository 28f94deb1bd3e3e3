import {
  StackActions,
  type NavigationContainerRef,
  type NavigationState,
} from '@react-navigation/native';

import { eventBus, type RouteRecord } from './eventBus';
import type {
  ModalImageManagerHandle,
  NotificationManagerHandle,
  PushNotificationManagerHandle,
  SlidingToastHandle,
} from './hosts';
import * as constants from './names';
import type { OverlayManagerHandle } from './overlays';
import type { RouteName, RouteTarget } from './routes';

export type RootNavigation = NavigationContainerRef<Record<string, RouteRecord['params']>>;

/** The root container while it is mounted. */
export const navigationRef: { current: RootNavigation | null } = { current: null };
/** True from the first time that a root container reported ready. */
export const isReadyRef: { current: boolean } = { current: false };

const readyContainer = () => (isReadyRef.current ? navigationRef.current : null);

/** Holds what one host handed over last; `register` has the shape of a component's ref. */
function createSlot<Handle>() {
  let handle: Handle | null = null;
  return {
    register(next: Handle | null) {
      handle = next;
    },
    read: () => handle,
  };
}

const overlay = createSlot<OverlayManagerHandle>();
const multiOverlay = createSlot<OverlayManagerHandle>();
const topOverlay = createSlot<OverlayManagerHandle>();
const notification = createSlot<NotificationManagerHandle>();
const pushNotification = createSlot<PushNotificationManagerHandle>();
const modalImage = createSlot<ModalImageManagerHandle>();
const slidingToast = createSlot<SlidingToastHandle>();

/**
 * The way to every screen and app-wide host for code that has no navigator of its own.
 * Calls made before the root container is ready are dropped, not queued.
 */
export const NavigationService = {
  navigate<Name extends RouteName>(...[name, params]: RouteTarget<Name>) {
    readyContainer()?.navigate<string>(name, params ?? {});
  },
  reset<Name extends RouteName>(...[name, params]: RouteTarget<Name>) {
    const state = { key: name, index: 0, routes: [{ name, params: params ?? {} }] };
    readyContainer()?.reset(state);
  },
  goBack() {
    readyContainer()?.goBack();
  },
  canGoBack(): boolean {
    return readyContainer()?.canGoBack() ?? false;
  },
  popToTop() {
    navigationRef.current?.dispatch(StackActions.popToTop());
  },
  getCurrentRoute(): RouteRecord | null {
    return readyContainer()?.getCurrentRoute() ?? null;
  },
  getState(): NavigationState | undefined {
    return readyContainer()?.getRootState();
  },

  initOverlayRef: overlay.register,
  getOverlayManager: overlay.read,
  initMultiOverlayRef: multiOverlay.register,
  getMultiOverlayManager: multiOverlay.read,
  initTopOverlayRef: topOverlay.register,
  /**
   * For dialogs that interrupt the user: they are shown above everything that is open, and do not
   * close it.
   */
  getTopOverlayManager: topOverlay.read,
  initNotificationRef: notification.register,
  getNotificationManager: notification.read,
  initPushNotificationManager: pushNotification.register,
  getPushNotificationManager: pushNotification.read,
  initModalImageRef: modalImage.register,
  getModalImageManager: modalImage.read,
  initSlidingToastRef: slidingToast.register,
  getSlidingToastManager: slidingToast.read,

  constants,
  events: eventBus,
};
