import type { ComponentType } from 'react';

/**
 * The params with which an overlay draws a component of the caller's. The two are checked against
 * each other here; the overlay only hands the one to the other, and adds `onDismiss`.
 */
export const hosted = <Props extends object>(
  ScreenComponent: ComponentType<Props>,
  props: NoInfer<Omit<Props, 'onDismiss'>>,
) => ({ ScreenComponent: ScreenComponent as ComponentType<object>, props: props as object });
