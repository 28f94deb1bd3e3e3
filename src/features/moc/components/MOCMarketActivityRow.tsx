import { StyleSheet, View } from 'react-native';

import { MetaRow } from '@/components/rows/MetaRow';
import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { getOrderTypeContentDesc } from '@/utils/accessibility';

import type { MOCActivityRow } from '../activity';
import { MOCOrderTypeMark } from './orderMarks';

type MOCMarketActivityRowProps = {
  item: MOCActivityRow;
  /** Keeps its own size instead of filling its cell. */
  isMiniView?: boolean;
};

/** An order in its latest state. */
export function MOCMarketActivityRow({ item, isMiniView = false }: MOCMarketActivityRowProps) {
  return (
    <PanelView
      accessible={false}
      style={isMiniView ? styles.small : styles.card}
      testId="market-activity-item"
    >
      <Text isBold brandColor="headText" style={styles.header} testId="header">
        {item.HeaderFormatted}
      </Text>
      <View
        accessible
        accessibilityLabel={`${item.IsImplied ? 'Implied ' : ''}${getOrderTypeContentDesc(item.OrderType)}`}
        accessibilityValue={{ text: item.PriceFormatted }}
        style={styles.priceLine}
      >
        <MOCOrderTypeMark implied={item.IsImplied} type={item.OrderType} />
        <Text>{item.OrderType}</Text>
        <Text brandColor="bodyText" style={styles.price} testId="price">
          {item.PriceFormatted}
        </Text>
      </View>
      {item.MetaRows.map(({ title, value }, index) => (
        <MetaRow key={title} testId={title} title={title} topBorder={index === 0} value={value} />
      ))}
    </PanelView>
  );
}

/** The card in a list. It has nothing to press, but the keyboard needs a stop to scroll. */
export const renderOrderCell = ({ item }: { item: MOCActivityRow }) => (
  <View role="article" style={styles.cell} tabIndex={0}>
    <MOCMarketActivityRow item={item} />
  </View>
);

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 2 * metrics.gridStep },
  small: { padding: metrics.gridStep },
  cell: { flexGrow: 1, paddingBottom: 2 * metrics.gridStep },
  header: { fontSize: 16 },
  priceLine: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    paddingVertical: metrics.gridStep,
  },
  price: { flex: 1, fontSize: 18, textAlign: 'right', ...tabularFigures },
});
