import { createContext, use, useLayoutEffect, useSyncExternalStore } from 'react';

import { useIsSetAside } from '../context/useIsSetAside';

/** What can lie over the screens, from the lowest up. */
export const ModalLayer = { screen: 0, overlay: 1, multiOverlay: 2, viewer: 3, top: 4 } as const;
export type ModalLayer = (typeof ModalLayer)[keyof typeof ModalLayer];

export const ModalLayerContext = createContext<ModalLayer>(ModalLayer.screen);

const open = new Set<{ layer: ModalLayer }>();
const listeners = new Set<() => void>();
const announce = () => listeners.forEach((listener) => listener());

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Props for the outermost view of a sheet, dialog or viewer, which leave a screen reader the top
 * one only. On iOS a modal view hides its siblings, so two would hide each other; on Android it
 * hides nothing.
 */
export function useModalLayer(isOpen: boolean) {
  const layer = use(ModalLayerContext);
  const isSetAside = useIsSetAside();
  const isInFront = isOpen && !isSetAside;
  const isCovered = useSyncExternalStore(subscribe, () =>
    [...open].some((other) => other.layer > layer),
  );

  useLayoutEffect(() => {
    if (!isInFront) return;
    const modal = { layer };
    open.add(modal);
    announce();
    return () => {
      open.delete(modal);
      announce();
    };
  }, [isInFront, layer]);

  return {
    accessibilityViewIsModal: !isCovered && !isSetAside,
    accessibilityElementsHidden: isCovered,
    importantForAccessibility: isCovered ? 'no-hide-descendants' : 'auto',
  } as const;
}
