import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { translator } from '@/i18n/translator';
import { getPreferences } from '@/store/user/getPreferences';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import {
  addMonths,
  type DateBounds,
  getFirstWeekday,
  getMonthDays,
  getWeekdays,
  hasAllowedDay,
  isSameDay,
  type Month,
  toMonth,
} from './calendarDays';
import { type CalendarCell, CalendarGrid } from './CalendarGrid';
import { useToday } from './useToday';

export type CalendarProps = DateBounds & {
  /** The chosen day. The calendar opens at its month. */
  value?: Date;
  /** A day in the month at which the calendar opens without a chosen one; today unless set. */
  firstShown?: Date;
  /** Says which of the days within the bounds can be chosen. */
  isDayOffered?: (day: Date) => boolean;
  /** Receives the start of the pressed day. */
  onDayPress: (day: Date) => void;
  /**
   * Called with every month the user moves to. With it, the title does not lead to other months.
   */
  onMonthChange?: (month: Month) => void;
};

/** How much the calendar shows: a month, a year or twelve years. */
type Level = 'days' | 'months' | 'years';

const levelAbove: Record<Level, Level> = { days: 'months', months: 'years', years: 'years' };
const monthsAPage: Record<Level, number> = { days: 1, months: 12, years: 12 * 12 };

/**
 * A month of days to choose from. Its title leads to the other months, and from there to the years.
 */
export function Calendar({
  value,
  firstShown,
  minimumDate,
  maximumDate,
  isDayOffered = () => true,
  onDayPress,
  onMonthChange,
}: CalendarProps) {
  const styles = useThemeStyle(styleCreator);
  const { culture } = useSelector(getPreferences);
  const firstWeekday = getFirstWeekday(culture);
  const today = new Date(useToday());
  const [shown, setShown] = useState(() => toMonth(value ?? firstShown ?? today));
  const [level, setLevel] = useState<Level>('days');

  const bounds = { minimumDate, maximumDate };
  const names = getNames();
  const firstYear = shown.year - (shown.year % 12);

  const page = {
    days: {
      title: names.month.format(new Date(shown.year, shown.month, 1)),
      first: new Date(shown.year, shown.month, 1),
      last: new Date(shown.year, shown.month + 1, 0),
    },
    months: {
      title: String(shown.year),
      first: new Date(shown.year, 0, 1),
      last: new Date(shown.year, 11, 31),
    },
    years: {
      title: `${firstYear} – ${firstYear + 11}`,
      first: new Date(firstYear, 0, 1),
      last: new Date(firstYear + 11, 11, 31),
    },
  }[level];

  const turn = (pages: number) => () => {
    const month = addMonths(shown, pages * monthsAPage[level]);
    setShown(month);
    onMonthChange?.(month);
  };
  const hasLevelAbove = level !== 'years' && !onMonthChange;
  const dayBefore = new Date(page.first.getFullYear(), page.first.getMonth(), 0);
  const dayAfter = new Date(page.last.getFullYear(), page.last.getMonth() + 1, 1);
  const hasEarlier = hasAllowedDay(new Date(0, 0, 1), dayBefore, { minimumDate });
  const hasLater = hasAllowedDay(dayAfter, dayAfter, { maximumDate });

  const getDays = () =>
    getMonthDays(shown, firstWeekday).map((day): CalendarCell | null =>
      day
        ? {
            key: day.getDate(),
            label: String(day.getDate()),
            spokenLabel: names.day.format(day),
            isSelected: value !== undefined && isSameDay(day, value) && isDayOffered(day),
            isCurrent: isSameDay(day, today),
            isDisabled: !hasAllowedDay(day, day, bounds) || !isDayOffered(day),
            onPress: () => onDayPress(day),
          }
        : null,
    );

  const getMonths = () =>
    Array.from({ length: 12 }, (_, month): CalendarCell => {
      const first = new Date(shown.year, month, 1);
      const isMonthOf = (date: Date) =>
        date.getFullYear() === shown.year && date.getMonth() === month;
      return {
        key: month,
        label: names.shortMonth.format(first),
        isSelected: value !== undefined && isMonthOf(value),
        isCurrent: isMonthOf(today),
        isDisabled: !hasAllowedDay(first, new Date(shown.year, month + 1, 0), bounds),
        onPress: () => {
          setShown({ year: shown.year, month });
          setLevel('days');
        },
      };
    });

  const getYears = () =>
    Array.from({ length: 12 }, (_, index): CalendarCell => {
      const year = firstYear + index;
      return {
        key: year,
        label: String(year),
        isSelected: value?.getFullYear() === year,
        isCurrent: today.getFullYear() === year,
        isDisabled: !hasAllowedDay(new Date(year, 0, 1), new Date(year, 11, 31), bounds),
        onPress: () => {
          setShown({ year, month: shown.month });
          setLevel('months');
        },
      };
    });

  const renderArrow = (name: 'left' | 'right', label: string, pages: number, isOn: boolean) => (
    <PressArea
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ disabled: !isOn }}
      disabled={!isOn}
      onPress={turn(pages)}
      style={styles.arrow}
    >
      <Icon name={`Entypo/chevron-thin-${name}`} size={18} style={isOn ? styles.on : styles.off} />
    </PressArea>
  );

  return (
    <View>
      <View style={styles.head}>
        <PressArea
          accessibilityRole="button"
          disabled={!hasLevelAbove}
          onPress={() => setLevel(levelAbove[level])}
          style={styles.title}
        >
          <Text isBold style={styles.titleText}>
            {page.title}
          </Text>
          {hasLevelAbove && <Icon name="Entypo/chevron-small-down" size={20} style={styles.on} />}
        </PressArea>
        {renderArrow('left', 'calendar back', -1, hasEarlier)}
        {renderArrow('right', 'calendar next', 1, hasLater)}
      </View>
      <View style={styles.page}>
        {level === 'days' ? (
          <>
            <View style={styles.weekdays}>
              {getWeekdays(firstWeekday).map((day) => (
                <Text key={day.getDay()} accessible={false} style={styles.weekday} type="small">
                  {names.weekday.format(day)}
                </Text>
              ))}
            </View>
            <CalendarGrid cellHeight={DAY_HEIGHT} cells={getDays()} columns={7} />
          </>
        ) : (
          <CalendarGrid
            cellHeight={PAGE_HEIGHT / 4}
            cells={level === 'months' ? getMonths() : getYears()}
            columns={3}
          />
        )}
      </View>
    </View>
  );
}

/** Writes months and weekdays in the language of the interface. */
function getNames() {
  const [language] = translator.locale.split('_');
  const format = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(language, options);
  return {
    day: format({ dateStyle: 'full' }),
    month: format({ month: 'long', year: 'numeric' }),
    shortMonth: format({ month: 'short' }),
    weekday: format({ weekday: 'short' }),
  };
}

const DAY_HEIGHT = 44;
const WEEKDAYS_HEIGHT = 28;
/** Six weeks: the calendar keeps its height when it is turned. */
const PAGE_HEIGHT = WEEKDAYS_HEIGHT + 6 * DAY_HEIGHT;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'center', height: 48 },
    title: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      height: '100%',
      paddingHorizontal: metrics.gridStep,
    },
    titleText: { flexShrink: 1, fontSize: 16 },
    arrow: { alignItems: 'center', justifyContent: 'center', width: 48, height: 48 },
    on: { color: colors.label },
    off: { color: colors.fadeText, opacity: 0.4 },
    page: { height: PAGE_HEIGHT },
    weekdays: { flexDirection: 'row', alignItems: 'center', height: WEEKDAYS_HEIGHT },
    weekday: { width: `${100 / 7}%`, textAlign: 'center', color: colors.label },
  });
