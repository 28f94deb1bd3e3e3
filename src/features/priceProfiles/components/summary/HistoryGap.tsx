import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Loader } from '@/components/feedback/Loader';
import { fetchChart } from '@/features/prices/actions';
import type { ChartSummary } from '@/features/prices/selectors';
import { t } from '@/i18n/t';

type HistoryGapProps = {
  /** The code with which the price was asked for; the price itself can have another. */
  profileId: string;
  chart: ChartSummary;
  style?: StyleProp<ViewStyle>;
};

/** Stands in place of the small line while a price has none, and says why. */
export function HistoryGap({ profileId, chart, style }: HistoryGapProps) {
  const dispatch = useDispatch();
  const area = [{ padding: 0 }, style];

  if (chart.error) {
    return (
      <Empty
        buttonText={t('common.error.retry')}
        message={t('common.error.communicationMessage')}
        onPress={() => dispatch(fetchChart(profileId))}
        style={area}
        testId="history-error"
      />
    );
  }
  // The history is only asked for when the price has come, so there is a moment without a load.
  if (chart.loading || chart.items.length === 0) return <Loader style={area} />;
  return <Empty message={t('chartPage.noData')} style={area} testId="history-empty" />;
}
