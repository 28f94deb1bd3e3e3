import type { ComponentType } from 'react';

/**
 * The params for an overlay that draws a component of the caller's. The component and its props are
 * checked against each other here; the overlay passes the props on, and adds `onDismiss`.
 */
export const hosted = <Props extends object>(
  ScreenComponent: ComponentType<Props>,
  props: NoInfer<Omit<Props, 'onDismiss'>>,
) => ({ ScreenComponent: ScreenComponent as ComponentType<object>, props: props as object });
