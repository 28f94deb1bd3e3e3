import type { ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';

const NO_STYLE: ViewStyle = {};

/** Dims a list item that cannot be opened offline because its content was not stored. */
export function useStateForCachableItem<State>(
  id: string,
  isKept: (state: State, id: string) => boolean,
) {
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const disabled = useSelector((state: State) => isOfflineMode && !isKept(state, id));

  const style: ViewStyle = disabled ? { opacity: 0.3, backgroundColor: colors.panel } : NO_STYLE;
  const elevationStyle: ViewStyle = disabled ? { elevation: 0 } : NO_STYLE;
  return { style, elevationStyle, disabled };
}
