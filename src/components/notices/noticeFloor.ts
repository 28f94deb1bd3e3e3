import { useEffect, useId, useSyncExternalStore } from 'react';
import type { LayoutChangeEvent } from 'react-native';

const heights = new Map<string, number>();
const listeners = new Set<() => void>();

const tell = () => listeners.forEach((listener) => listener());
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const getFloor = () => Math.max(0, ...heights.values());

/** The height of the buttons at the bottom of the window, which a notice must not cover. */
export const useFloorHeight = () => useSyncExternalStore(subscribe, getFloor);

/** For the buttons at the bottom of a sheet or of the window: returns their `onLayout`. */
export function useNoticeFloor() {
  const id = useId();
  useEffect(
    () => () => {
      heights.delete(id);
      tell();
    },
    [id],
  );
  return ({ nativeEvent }: LayoutChangeEvent) => {
    heights.set(id, nativeEvent.layout.height);
    tell();
  };
}
