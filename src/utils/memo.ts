import { type FunctionComponent, memo as reactMemo } from 'react';
import { shallowEqual } from 'react-redux';

/**
 * React's `memo`, always with a comparison. Without one, React 19.2 never renews the component's
 * effect events: `useEffectEvent`, and every hook built on it, would see the first props for ever.
 */
export const memo = <Props extends object>(
  component: FunctionComponent<Props>,
  areEqual: (before: Props, after: Props) => boolean = shallowEqual,
) => reactMemo(component, areEqual);
