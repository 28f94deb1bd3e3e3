import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { FlatListContext } from '@/components/lists/FlatListContext';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';

type NewsSummaryGridProps = { enabled?: boolean; cards: readonly ReactNode[] };

/** Two or three cards side by side; in portrait the first of three has the width for itself. */
export function NewsSummaryGrid({ enabled = false, cards }: NewsSummaryGridProps) {
  const styles = useThemeStyle(styleCreator);
  const { isPortrait } = useOrientationContext();
  if (!enabled || cards.length < 2 || cards.length > 3) return cards;

  const isFirstAlone = cards.length === 3 && isPortrait;
  const cells = isFirstAlone ? cards.slice(1) : cards;
  return (
    <>
      {isFirstAlone && <View style={styles.top}>{cards[0]}</View>}
      <FlatListContext value={{ viewType: 'grid', numColumns: cells.length }}>
        <View style={styles.row}>
          {cells.map((card, index) => (
            // The cells keep their places when their content changes.
            <Fragment key={index}>
              {index > 0 && <View style={styles.divider} />}
              <View style={styles.cell}>{card}</View>
            </Fragment>
          ))}
        </View>
      </FlatListContext>
    </>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    top: { borderBottomWidth: 1, borderBottomColor: colors.border2 },
    row: { flexDirection: 'row' },
    cell: { flex: 1 },
    divider: { width: 1, backgroundColor: colors.border2 },
  });
