import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFilterParams } from '@/components/filters/filterScreenParams';
import { customPeriodFilterItems } from '@/components/filters/items/customPeriodFilterItems';
import { DateFilterItem } from '@/components/filters/items/DateFilterItem';
import { PeriodDatePickerItem } from '@/components/filters/items/PeriodDatePickerItem';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { dateFieldsStyle } from '@/components/filters/items/rowParts';
import { toCalendarDay } from '@/features/analytics/rules/formats';
import { useNow } from '@/hooks/useNow';
import { t } from '@/i18n/t';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import type { ChoiceParams } from './choiceParams';

/** Forecasts reach into the future. */
const YEARS_AHEAD = 2;

const toDate = (day: string) => (day ? new Date(readDate(day)) : null);

/** Chooses a period; its start or end may be left open. */
export function FilterPeriod() {
  const { activeFilters, onChange } = useFilterParams<ChoiceParams>();
  const [[from = '', to = ''], setPair] = useState(activeFilters);
  const [custom] = customPeriodFilterItems();
  const latest = dayjs(useNow('day')).add(YEARS_AHEAD, 'year').toDate();

  const choose = (pair: string[]) => {
    setPair(pair);
    onChange(pair);
  };

  return (
    <View>
      <ResetFilterItem
        onPress={() => choose(['', ''])}
        title={t('analyticsTemplate.filter.period.reset')}
      />
      <DateFilterItem
        contentContainerStyle={dateFieldsStyle}
        isSelected
        onPress={() => choose([from, to])}
        title={custom.Name}
      >
        <PeriodDatePickerItem
          date={from}
          datePickerOptions={{ maximumDate: toDate(to) ?? latest }}
          isSelected
          setDate={(date) => choose([toCalendarDay(date), to])}
          textStyle={styles.date}
          type="from"
        />
        <PeriodDatePickerItem
          date={to}
          datePickerOptions={{ minimumDate: toDate(from), maximumDate: latest }}
          isSelected
          setDate={(date) => choose([from, toCalendarDay(date)])}
          textStyle={styles.date}
          type="to"
        />
      </DateFilterItem>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps the height of the line when there is no date.
  date: { minHeight: 20, lineHeight: 20 },
});
