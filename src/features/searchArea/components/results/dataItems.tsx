import { StyleSheet, View } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { AnalyticsDataset, ForwardCurve } from '@/records/search/types';
import type { Calculation } from '@/records/series/types';
import { metrics } from '@/theme/metrics';

type ItemProps<Item> = { item: Item; onPress: () => void };

type CurveCardProps = { title?: string; details: string; mark?: string; onPress: () => void };

function CurveCard({ title = '', details, mark = '', onPress }: CurveCardProps) {
  const { isTablet } = useTabletContext();

  return (
    <PanelView
      accessible
      accessibilityHint={AppConstants.DOUBLE_TAP_TO_ACTIVATE}
      accessibilityLabel={`${title}, ${details}, ${mark}`}
      onPress={onPress}
      style={styles.card}
      testId="curve-item"
    >
      <View style={styles.columns}>
        <View style={styles.texts}>
          <Text isBold brandColor="headText" style={styles.title}>
            {title}
          </Text>
          <Text brandColor="fadeText" style={[styles.details, isTablet && styles.tabletDetails]}>
            {details}
          </Text>
        </View>
        <Text style={styles.mark}>{mark}</Text>
      </View>
    </PanelView>
  );
}

const withEnding = (text: string | undefined, ending: string) =>
  text && text !== 'N/A' ? `${text}${ending}` : '';

export function CalculatedCurveItem({ item, onPress }: ItemProps<Calculation>) {
  const unit = `${withEnding(item.currency, '/')}${withEnding(item.uom, ' - ')}`;
  const details = `${unit} ${item.shiftBy} - ${item.symbols.join(', ')}`;
  return <CurveCard details={details} mark={item.type} onPress={onPress} title={item.name} />;
}

export function ForwardCurveItem({ item, onPress }: ItemProps<ForwardCurve>) {
  const details = [item.Commodity, item.Delivery_Region, item.CurrencyAndUOM].filter(Boolean);
  return (
    <CurveCard
      details={details.join(' - ')}
      mark={item.Curve_Code}
      onPress={onPress}
      title={item.Description}
    />
  );
}

export function AnalyticsDatasetItem({ item, onPress }: ItemProps<AnalyticsDataset>) {
  const title = item.mediumDescription || item.description;
  const dataset = `${item.sector[0] ?? ''} ${item.dataType ?? ''}`.trim();
  const tags = [...item.sector, ...item.geography].filter(Boolean);

  return (
    <PanelView accessible={false} onPress={onPress} style={styles.card} testId="analytics-item">
      <Text
        accessible
        isBold
        accessibilityHint={AppConstants.DOUBLE_TAP_TO_ACTIVATE}
        accessibilityLabel={title}
        brandColor="headText"
        style={styles.title}
      >
        {title}
      </Text>
      <Text brandColor="fadeText" style={styles.details}>{`DATASET: ${dataset}`}</Text>
      {tags.length > 0 && (
        <ScrollTags
          tags={tags}
          tagsContentContainer={styles.tags}
          tagsContentWrapper={styles.tagRow}
        />
      )}
    </PanelView>
  );
}

const styles = StyleSheet.create({
  card: { padding: 2 * metrics.gridStep },
  columns: { flexDirection: 'row', alignItems: 'center', gap: 2 * metrics.gridStep },
  texts: { flex: 1 },
  title: { fontSize: 16 },
  details: { marginTop: metrics.gridStep / 2, fontSize: 12 },
  tabletDetails: { fontSize: 14 },
  mark: { minWidth: 60, fontSize: 14, textAlign: 'right' },
  tags: { paddingHorizontal: 0 },
  tagRow: { marginTop: metrics.gridStep, marginBottom: 0, paddingHorizontal: 0 },
});
