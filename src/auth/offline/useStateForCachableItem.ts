import type { ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';

import { offlineContent } from './offlineContent';

type CachableItem = {
  id: string;
  /** "symbol", "newsInfographics", or anything else for an article. */
  type?: string;
};

function isKept(state: never, { id, type }: CachableItem) {
  if (type === 'symbol') return offlineContent.hasSymbol(state, id);
  if (type === 'newsInfographics') return offlineContent.hasInfographic(state, id);
  return offlineContent.hasArticle(state, id);
}

const NO_STYLE: ViewStyle = {};

/** Dims a list item that cannot be opened offline because its content was not kept. */
export function useStateForCachableItem(item: CachableItem) {
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const disabled = useSelector((state: never) => isOfflineMode && !isKept(state, item));

  const style: ViewStyle = disabled ? { opacity: 0.3, backgroundColor: colors.panel } : NO_STYLE;
  const elevationStyle: ViewStyle = disabled ? { elevation: 0 } : NO_STYLE;
  return { style, elevationStyle, disabled };
}
