import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Loader } from '@/components/feedback/Loader';
import { useIsTold, useSelfRetry } from '@/components/feedback/selfRetry';
import { fetchChart } from '@/features/prices/actions';
import type { ChartSummary } from '@/features/prices/selectors';
import { t } from '@/i18n/t';
import { isRefusal } from '@/services/http/callEnd';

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
  const isTold = useIsTold();
  const retry = () => dispatch(fetchChart(profileId, { isTold: isTold() }));
  const isPicture = useSelfRetry(Boolean(chart.error) && !isRefusal(chart.error), retry);

  if (chart.error) {
    return (
      <Empty
        buttonText={isPicture ? undefined : t('common.error.retry')}
        message={t('common.error.communicationMessage')}
        onPress={retry}
        style={area}
        testId="history-error"
      />
    );
  }
  // The history is only asked for when the price has come, so there is a moment without a load.
  if (chart.loading || chart.items.length === 0) return <Loader style={area} />;
  return <Empty message={t('chartPage.noData')} style={area} testId="history-empty" />;
}
