import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Error as ErrorView } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { Text } from '@/components/text/Text';
import { LoadType } from '@/constants/contentEnums';
import { ChartSummaryItem } from '@/features/priceProfiles/components/summary/ChartSummaryItem';
import { ChartSummaryItemGifted } from '@/features/priceProfiles/components/summary/ChartSummaryItemGifted';
import { usePriceProfile } from '@/features/priceProfiles/usePriceProfile';
import { fetchPreviewChart, fetchPriceProfile } from '@/features/prices/actions';
import { getPreviewSeries, withLastPrice } from '@/features/prices/chartSeries';
import { SymbolItem } from '@/features/prices/components/SymbolItem';
import { formatAssessedDay } from '@/features/prices/rowTexts';
import { useChartSummary } from '@/features/prices/useChartSummary';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';
import { formatDateByCulture } from '@/utils/dates';

import { inUserZone } from './PreviewCard';

const PHONE_CHART_HEIGHT = 240;

type PricePreviewContentProps = { symbol: string; height?: number };

/** A price with its dates and its last six months. */
export function PricePreviewContent({ symbol, height }: PricePreviewContentProps) {
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const preferences = useSelector(getPreferences);
  const { loadType, symbolMetadata, error } = usePriceProfile(symbol);
  const chart = useChartSummary(symbol);
  const [areaHeight, setAreaHeight] = useState(PHONE_CHART_HEIGHT);

  const load = () =>
    dispatch(fetchPriceProfile({ id: symbol, loadType: LoadType.Load, preview: true }));
  const handleSymbol = useEffectEvent(load);
  useEffect(() => void handleSymbol(), [symbol]);

  if (loadType === LoadType.Load)
    return <Loader style={{ height: height ?? PHONE_CHART_HEIGHT }} />;
  if (error && !symbolMetadata) return <ErrorView isRecord error={error} onRetry={load} />;

  const rows = symbolMetadata?.MetadataRows;
  const assessed = formatAssessedDay(rows?.['Assessed Date'], preferences.culture);
  const published = formatDateByCulture(rows?.['Published Date'], preferences, inUserZone);
  const dates = [
    assessed && `${t('priceCardPreview.assessed')}: ${assessed}`,
    published && `${t('priceCardPreview.published')}: ${published}`,
  ];
  const retry = () => dispatch(fetchPreviewChart(symbol));

  return (
    <View style={{ height }}>
      {symbolMetadata && (
        <SymbolItem
          includeCurrencyToPrice={false}
          isShowChart={false}
          item={symbolMetadata}
          showPanel={false}
          style={styles.row}
        />
      )}
      <Text brandColor="fadeText" style={styles.dates} type="small">
        {dates.filter(Boolean).join(' - ')}
      </Text>
      {chart.isGifted && <ChartSummaryItemGifted symbol={symbol} />}
      {!chart.isGifted && (
        <View
          onLayout={({ nativeEvent }) => setAreaHeight(nativeEvent.layout.height)}
          // The space is reserved while the chart loads, so that no row moves under a finger.
          style={isTablet || height ? styles.rest : { height: PHONE_CHART_HEIGHT }}
        >
          {!chart.isEmpty && (
            <ChartSummaryItem
              blockInteractions
              chartItems={getPreviewSeries(withLastPrice(chart.items, symbolMetadata))}
              error={chart.error}
              loading={chart.loading}
              onRetry={retry}
              panelStyle={styles.chart}
              style={{ height: areaHeight }}
              testID="price-profile-chart-summary"
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginTop: -2 * metrics.gridStep, marginHorizontal: -2 * metrics.gridStep },
  dates: { marginBottom: metrics.gridStep },
  rest: { flex: 1 },
  chart: { position: 'absolute', width: '100%', marginBottom: 0, padding: 0 },
});
