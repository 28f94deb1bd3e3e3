import type { ReactNode } from 'react';

import { Text } from './Text';

export type NewItemsBarProps = {
  visible: boolean;
  onPress?: () => void;
  /** The text to show. */
  children?: ReactNode;
};

/** The floating pill near the top of a live list that tells that new items have arrived. */
export function NewItemsBar({ visible, onPress, children }: NewItemsBarProps) {
  return visible ? <Text onPress={onPress}>{children}</Text> : null;
}
