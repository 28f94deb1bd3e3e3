import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { MetaRow } from '@/components/rows/MetaRow';
import { PanelView } from '@/components/rows/PanelView';
import { SymbolItem } from '@/features/prices/components/SymbolItem';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { tName } from '@/i18n/t';
import type { PriceSymbol, SymbolMetadata } from '@/records/prices/types';
import { getPreferences } from '@/store/user/getPreferences';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { getMetaRows } from '../metaRows';

type SymbolItemDetailedProps = {
  item: SymbolMetadata;
  /** Shows every field and fills the height. */
  fullSize?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  isYIndicatorVisible?: boolean;
  /** Two columns, with the price's own fields among the others. */
  isGridView?: boolean;
  /** Titles to show; all of them when it is empty. */
  filterParams?: readonly string[];
  isMiniView?: boolean;
};

const allFields: readonly string[] = [];

/** A price with the fields of its symbol. */
export function SymbolItemDetailed({
  item,
  fullSize = false,
  onPress,
  isYIndicatorVisible = true,
  isGridView = false,
  filterParams = allFields,
  isMiniView = false,
}: SymbolItemDetailedProps) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const preferences = useSelector(getPreferences);

  const rows = getMetaRows(item, { preferences, isGridView, isMiniView, fullSize, filterParams });
  const content = (
    <View style={[styles.content, fullSize && styles.fill]}>
      <View style={isGridView && styles.grid}>
        {rows.map(({ title, value }) => (
          <MetaRow
            key={title}
            isGridView={isGridView}
            // Half a phone is too narrow for a title beside its value.
            isMiniView={isMiniView || (isGridView && !isTablet)}
            testId={title}
            title={tName(title)}
            value={value}
          />
        ))}
      </View>
    </View>
  );

  if (isMiniView) return <View style={styles.tabletBlock}>{content}</View>;
  if (isTablet) {
    return (
      <PanelView animateZoomPress={false} style={styles.tabletBlock}>
        {content}
      </PanelView>
    );
  }

  const { Description, Currency, Price, UOM, DeltaPrice, DeltaPercent } = item;
  const price: PriceSymbol = {
    Symbol: item.Symbol,
    Description,
    Currency,
    Price,
    UOM,
    AssessmentDate: item.AssessedDatetime,
    DeltaPrice,
    DeltaPercent,
  };
  return (
    <SymbolItem
      includeCurrencyToPrice={false}
      isShowYIndicator={isYIndicatorVisible}
      item={price}
      onPress={onPress}
      panelViewStyle={fullSize && styles.fill}
      showContextButton={false}
      style={fullSize ? styles.fill : styles.apart}
    >
      {content}
    </SymbolItem>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    content: {
      paddingTop: metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingBottom: 2 * metrics.gridStep,
      borderTopWidth: 1,
      borderTopColor: colors.border2,
    },
    content_$tablet: {
      paddingTop: metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingBottom: 2 * metrics.gridStep,
    },
    grid: { flexDirection: 'row', flexWrap: 'wrap' },
    fill: { flexGrow: 1 },
    apart: { marginBottom: 2 * metrics.gridStep },
    tabletBlock: { flexGrow: 1, marginBottom: 2 * metrics.gridStep },
  });
