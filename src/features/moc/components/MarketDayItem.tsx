import { useQuery } from '@tanstack/react-query';
import { StyleSheet } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { DatePickerFilterItem } from '@/components/filters/items/DatePickerFilterItem';
import type { MarketDayProps } from '@/features/workspace/filters/types';
import { useClock } from '@/hooks/useNow';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { getMarketDay } from '../days';
import { zoneQuery } from '../zoneQuery';

type MarketDayItemProps = MarketDayProps & {
  /** Asked for unless it is known. */
  timeZone?: string;
};

const MONTHS_BACK = 6;

/** Chooses the day of a market. Each has its own present day, also one that is not applied yet. */
export function MarketDayItem({ market, day, timeZone: known, onChange }: MarketDayItemProps) {
  const { data, isLoading } = useQuery({
    ...zoneQuery(market),
    enabled: known === undefined && Boolean(market),
  });
  const timeZone = known ?? data;
  const today = useClock((now) => getMarketDay(now, timeZone));
  return (
    <DatePickerFilterItem
      maximumDate={new Date(readDate(today))}
      minimumDate={dayjs(readDate(today)).subtract(MONTHS_BACK, 'month').toDate()}
      onChange={(picked) => onChange(picked === today && timeZone !== undefined ? null : picked)}
      renderRight={() => isLoading && <Loader style={styles.wheel} />}
      title={t('moc.filter.date.title')}
      value={day ?? (timeZone === undefined ? '' : today)}
    />
  );
}

const styles = StyleSheet.create({ wheel: { paddingHorizontal: 2 * metrics.gridStep } });
