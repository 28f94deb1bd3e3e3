import type { ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';

/** Whether the app holds the content of the item with this id. */
type KeptContentSelector = (state: never, id: string) => boolean;

type KeptContent = {
  symbol: KeptContentSelector;
  newsInfographics: KeptContentSelector;
  article: KeptContentSelector;
};

const nothingKept = () => false;
const keptContent: KeptContent = {
  symbol: nothingKept,
  newsInfographics: nothingKept,
  article: nothingKept,
};

/** The parts that keep content tell here how to find it. */
export function registerKeptContent(selectors: Partial<KeptContent>) {
  Object.assign(keptContent, selectors);
}

type CachableItem = {
  id: string;
  /** "symbol", "newsInfographics", or anything else for an article. */
  type?: string;
};

const NO_STYLE: ViewStyle = {};

/** Dims a list item that cannot be opened offline because its content was not kept. */
export function useStateForCachableItem({ id, type }: CachableItem) {
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const isContentKept =
    type === 'symbol' || type === 'newsInfographics' ? keptContent[type] : keptContent.article;
  const isKept = useSelector((state: never) => !isOfflineMode || isContentKept(state, id));

  const style: ViewStyle = isKept ? NO_STYLE : { opacity: 0.3, backgroundColor: colors.panel };
  const elevationStyle: ViewStyle = isKept ? NO_STYLE : { elevation: 0 };
  return { style, elevationStyle, disabled: !isKept };
}
