import { useState } from 'react';

import { AppConstants } from '@/constants/appConstants';
import { type DatePair, FilterTypes } from '@/constants/datePeriod';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { useToday } from '../../calendar/useToday';
import { FlatList } from '../../lists/FlatList';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import { customPeriodFilterItems } from '../items/customPeriodFilterItems';
import { DateFilterItem } from '../items/DateFilterItem';
import { PeriodDatePickerItem } from '../items/PeriodDatePickerItem';
import { ResetFilterItem } from '../items/ResetFilterItem';
import { dateFieldsStyle } from '../items/rowParts';
import { getDefaultRange, hasDates, readPeriod, type StoredPeriod } from '../periodRange';

/** The period of a list: from one day to another. */
export function FilterPeriod() {
  const { activeFilters, onChange, from } = useFilterParams<FilterScreenParams<StoredPeriod>>();
  const today = useToday();
  const [pair, setPair] = useState(
    () => readPeriod(activeFilters, today) ?? getDefaultRange(today),
  );
  const [isSelected, setIsSelected] = useState(() => hasDates(activeFilters));
  const [fromDate, toDate] = pair;

  // Documents are much older than news.
  const earliest =
    from === MAIN_ROUTES.UpstreamDocument ? null : dayjs(today).subtract(5, 'year').toDate();

  const setDate = (end: 'from' | 'to') => (date: Date) => {
    const text = dayjs(date).format();
    const next: DatePair = end === 'from' ? [text, toDate] : [fromDate, text];
    setPair(next);
    onChange?.(next);
  };

  const reset = () => {
    setIsSelected(false);
    setPair(getDefaultRange(today));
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
            contentContainerStyle={dateFieldsStyle}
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
                maximumDate: new Date(today),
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
