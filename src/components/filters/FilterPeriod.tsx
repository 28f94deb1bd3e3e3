import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { type DatePair, type DatePeriod, FilterTypes } from '@/constants/datePeriod';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/appLife';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { FlatList } from '../FlatList';
import { customPeriodFilterItems } from './customPeriodFilterItems';
import { DateFilterItem } from './DateFilterItem';
import { type FilterScreenParams, useFilterParams } from './filterScreenParams';
import { PeriodDatePickerItem } from './PeriodDatePickerItem';
import { ResetFilterItem } from './ResetFilterItem';

/** An empty list stands for no period, as for every filter that has not been set. */
type StoredPeriod = DatePeriod | readonly [];

/** The period of a list: from one day to another. */
export function FilterPeriod() {
  const { activeFilters, onChange, from } = useFilterParams<FilterScreenParams<StoredPeriod>>();
  const [pair, setPair] = useState(() => readPeriod(activeFilters) ?? getDefaultRange());
  const [isSelected, setIsSelected] = useState(() => isSet(activeFilters));
  const [fromDate, toDate] = pair;

  const now = dayjs();
  // Documents are much older than news.
  const earliest = from === MAIN_ROUTES.UpstreamDocument ? null : now.subtract(5, 'year').toDate();

  const setDate = (end: 'from' | 'to') => (date: Date) => {
    const text = dayjs(date).format();
    const next: DatePair = end === 'from' ? [text, toDate] : [fromDate, text];
    setPair(next);
    onChange?.(next);
  };

  const reset = () => {
    setIsSelected(false);
    setPair(getDefaultRange());
    onChange?.(AppConstants.DEFAULT_NEWS_PERIOD);
  };

  return (
    <FlatList
      data={customPeriodFilterItems()}
      extraData={[pair, isSelected]}
      keyField="Name"
      renderItem={({ item: preset }) => (
        <>
          <ResetFilterItem onPress={reset} title={t('news.filter.period.reset')} />
          <DateFilterItem
            contentContainerStyle={styles.fields}
            isSelected={isSelected}
            onPress={() => {
              setIsSelected(true);
              runOnNextFrame(() =>
                onChange?.(preset.Type === FilterTypes.Custom ? pair : preset.Value),
              );
            }}
            title={preset.Name}
          >
            <PeriodDatePickerItem
              date={fromDate}
              datePickerOptions={{ minimumDate: earliest, maximumDate: new Date(readDate(toDate)) }}
              isSelected={isSelected}
              setDate={setDate('from')}
              setIsSelected={setIsSelected}
              type="from"
            />
            <PeriodDatePickerItem
              date={toDate}
              datePickerOptions={{
                minimumDate: isSelected ? new Date(readDate(fromDate)) : earliest,
                maximumDate: now.toDate(),
              }}
              isSelected={isSelected}
              setDate={setDate('to')}
              setIsSelected={setIsSelected}
              type="to"
            />
          </DateFilterItem>
        </>
      )}
    />
  );
}

const isSet = (period: StoredPeriod) =>
  typeof period === 'string' || (Array.isArray(period) && period.some(Boolean));

/** The days that a stored period stands for today; nothing when it has an open end. */
function readPeriod(period: StoredPeriod): DatePair | undefined {
  const now = dayjs();
  if (typeof period === 'string') return [now.startOf('year').format(), now.format()];
  if (typeof period === 'number') return [now.subtract(period, 'day').format(), now.format()];
  const [from, to] = period;
  return from && to ? [from, to] : undefined;
}

/** The last five years, written as services have always had it. */
function getDefaultRange(): DatePair {
  const write = (date: dayjs.Dayjs) => date.format('ddd MMM DD YYYY HH:mm:ss [GMT]ZZ');
  const now = dayjs();
  return [write(now.subtract(5, 'year')), write(now.endOf('day'))];
}

const styles = StyleSheet.create({
  fields: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    minHeight: 80,
    paddingHorizontal: 2 * metrics.gridStep,
  },
});
