import { useEffect, useId } from 'react';
import type { LayoutChangeEvent } from 'react-native';

const heights = new Map<string, number>();

/** The height of the buttons at the bottom of the window, which a notice must not cover. */
export const getNoticeFloor = () => Math.max(0, ...heights.values());

/** For the buttons at the bottom of a sheet or of the window: returns their `onLayout`. */
export function useNoticeFloor() {
  const id = useId();
  useEffect(() => () => void heights.delete(id), [id]);
  return ({ nativeEvent }: LayoutChangeEvent) => void heights.set(id, nativeEvent.layout.height);
}
