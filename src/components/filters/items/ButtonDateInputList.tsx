import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t, tName } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { readDate } from '@/utils/readDate';

import type { DateBounds } from '../../calendar/calendarDays';
import { Icon } from '../../pictures/Icon';
import { Text } from '../../text/Text';
import { PressArea } from '../../touch/PressArea';
import { PeriodDatePickerItem } from './PeriodDatePickerItem';

type TextRange = { startDate: string; endDate: string };

export type ButtonDateInputListProps = DateBounds &
  Partial<TextRange> & {
    /** Three labels; the last one lets the user set both dates. */
    listOptions: readonly string[];
    title?: string;
    accessibilityLabel?: string;
    /** Index of the option that is chosen at first; -1 for the first one. */
    initialPeriodType?: number;
    onSelection: (selection: TextRange & { addAdditionalPrices?: string }) => void;
    /**
     * Returns an error text for an invalid range. Without it, no day can be chosen that would end the
     * range before its start.
     */
    validateDateRange?: (range: TextRange) => string | undefined | null;
  };

/** The option that shows the two dates. */
const CUSTOM = 2;

function toBound(date: string) {
  const time = readDate(date);
  return Number.isNaN(time) ? null : new Date(time);
}

/** Three buttons, of which the last one opens a range of dates. */
export function ButtonDateInputList({
  listOptions,
  startDate,
  endDate,
  title,
  accessibilityLabel,
  initialPeriodType = 0,
  onSelection,
  validateDateRange,
  minimumDate,
  maximumDate,
}: ButtonDateInputListProps) {
  const styles = useThemeStyle(styleCreator);
  const [selected, setSelected] = useState(Math.max(initialPeriodType, 0));
  const [error, setError] = useState('');
  const [range, setRange] = useState<TextRange>(() => {
    const now = new Date().toISOString();
    return { startDate: startDate ?? now, endDate: endDate ?? now };
  });

  const report = (option: number, next: TextRange) =>
    onSelection({ ...next, addAdditionalPrices: listOptions[option] });

  const check = (next: TextRange) => {
    if (!next.startDate || !next.endDate) return;
    const problem = validateDateRange?.(next) ?? '';
    setError(problem);
    if (!problem) report(CUSTOM, next);
  };

  const select = (option: number) => {
    setSelected(option);
    if (option === CUSTOM) check(range);
    else report(option, range);
  };

  const setDate = (end: keyof TextRange) => (date: Date) => {
    const next = { ...range, [end]: date.toISOString() };
    setRange(next);
    check(next);
  };

  const bounds: Record<'from' | 'to', DateBounds> = validateDateRange
    ? { from: { minimumDate, maximumDate }, to: { minimumDate, maximumDate } }
    : {
        from: { minimumDate, maximumDate: toBound(range.endDate) },
        to: { minimumDate: toBound(range.startDate), maximumDate },
      };

  const renderField = (type: 'from' | 'to', end: keyof TextRange) => (
    <PeriodDatePickerItem
      isSelected
      date={range[end]}
      datePickerOptions={bounds[type]}
      from="FilterPeriod"
      setDate={setDate(end)}
      style={type === 'from' ? styles.start : styles.end}
      type={type}
    />
  );

  return (
    <View>
      {!!title && (
        <Text
          accessibilityLabel={accessibilityLabel}
          accessibilityRole="header"
          style={styles.title}
          type="header"
        >
          {title}
        </Text>
      )}
      <View style={styles.options}>
        {listOptions.map((label, index) => (
          <PressArea
            key={label}
            accessibilityLabel={tName(label)}
            accessibilityRole="button"
            accessibilityState={{ selected: index === selected }}
            accessibilityValue={{
              text: t('common.place', { place: index + 1, count: listOptions.length }),
            }}
            onPress={() => select(index)}
            style={[
              styles.option,
              index === 0 && styles.start,
              index === CUSTOM && styles.end,
              index === selected && styles.chosen,
            ]}
          >
            <Text
              accessible={false}
              brandColor={index === selected ? 'headText' : 'label'}
              style={styles.name}
            >
              {tName(label)}
            </Text>
          </PressArea>
        ))}
      </View>
      {selected === CUSTOM && (
        <>
          <View style={styles.dates}>
            {renderField('from', 'startDate')}
            <Icon name="Tavrin/calendar" size={20} style={styles.icon} />
            {renderField('to', 'endDate')}
          </View>
          {!!error && <Text type="error">{error}</Text>}
        </>
      )}
    </View>
  );
}

const RADIUS = metrics.gridStep / 2;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    title: { marginBottom: metrics.gridStep },
    options: { flexDirection: 'row' },
    option: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 40,
      borderWidth: 1,
      borderColor: colors.border2,
    },
    name: { textAlign: 'center' },
    chosen: { borderColor: colors.label, backgroundColor: colors.greyMercury },
    start: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
    end: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
    dates: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      marginVertical: metrics.gridStep,
    },
    icon: { color: colors.label },
  });
