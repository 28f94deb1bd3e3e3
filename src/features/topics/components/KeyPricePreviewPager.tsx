import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';

import { PricePreview } from '@/features/alertFeed/components/PricePreview';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { PriceSymbol } from '@/records/prices/types';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type KeyPricePreviewPagerProps = {
  symbols?: readonly PriceSymbol[];
  /** The code of the card at which it opens. */
  symbol?: string;
  onDismiss?: () => void;
};

const step = metrics.gridStep;
const TABLET_CARD_WIDTH = 440;

/** The previews of all key prices, side by side. */
export function KeyPricePreviewPager({
  symbols = [],
  symbol,
  onDismiss,
}: KeyPricePreviewPagerProps) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const window = useWindowDimensions();
  if (symbols.length === 0) return null;

  const width = isTablet ? TABLET_CARD_WIDTH : window.width - 8 * step;
  const length = width + 2 * step;
  const first = symbols.findIndex((item) => item.Symbol === symbol);
  return (
    <FlatList
      horizontal
      data={symbols}
      getItemLayout={(_, index) => ({ length, offset: length * index, index })}
      initialNumToRender={3}
      initialScrollIndex={Math.max(first, 0)}
      keyExtractor={(item) => item.Symbol}
      renderItem={({ item }) => (
        <View style={[styles.card, { width }]}>
          <PricePreview contentOnly item={item} onDismiss={onDismiss} symbol={item.Symbol} />
        </View>
      )}
      showsHorizontalScrollIndicator={false}
      windowSize={3}
    />
  );
}

const styleCreator = (colors: Palette) => {
  const card = {
    marginHorizontal: step,
    padding: 2 * step,
    borderRadius: step,
    backgroundColor: colors.panel,
  };
  return StyleSheet.create({
    card: { ...card, height: 400 },
    card_$tablet: { ...card, height: 480 },
  });
};
