import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Calendar } from '@/components/calendar/Calendar';
import { useFilterParams } from '@/components/filters/filterScreenParams';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { toCalendarDay } from '@/features/analytics/rules/formats';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { readDate } from '@/utils/readDate';

import type { ChoiceParams } from './choiceParams';

/** Chooses one of the days on which the data was published. */
export function FilterCalendar() {
  const { offered, activeFilters, onChange } = useFilterParams<ChoiceParams>();
  const [chosen, setChosen] = useState(activeFilters.length === 1 ? activeFilters[0] : undefined);
  const days = offered.map(toCalendarDay);
  const chosenDay = toCalendarDay(chosen);
  const lastDay = [...days].sort().at(-1);

  const findValue = (day: Date): string | undefined => offered[days.indexOf(toCalendarDay(day))];

  const choose = (value: string | undefined) => {
    if (value === chosen) return;
    setChosen(value);
    onChange(value === undefined ? [] : [value]);
  };

  return (
    <ScrollView>
      <ResetFilterItem
        onPress={() => choose(undefined)}
        title={t('analyticsTemplate.filter.period.reset')}
      />
      <View style={styles.calendar}>
        <Calendar
          firstShown={lastDay ? new Date(readDate(lastDay)) : undefined}
          isDayOffered={(day) => findValue(day) !== undefined}
          onDayPress={(day) => choose(findValue(day))}
          value={chosenDay ? new Date(readDate(chosenDay)) : undefined}
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ calendar: { padding: metrics.gridStep } });
