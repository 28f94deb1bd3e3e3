import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { clampDate, type DateBounds } from '../../calendar/calendarDays';
import { DatePicker } from '../../calendar/DatePicker';
import { Text } from '../../text/Text';
import { PressArea } from '../../touch/PressArea';

export type PeriodDatePickerItemProps = {
  type: 'from' | 'to';
  /** Empty for none. */
  date?: string;
  /** Receives the chosen date, moved into the bounds. */
  setDate: (date: Date) => void;
  /** False shows a placeholder until the field is pressed. */
  isSelected?: boolean;
  setIsSelected?: (isSelected: boolean) => void;
  datePickerOptions?: DateBounds;
  /** "FilterPeriod" starts the placeholders with the year. */
  from?: string;
  /** "AnalyticsFilter" shows no placeholder while there is no date. */
  sourceComponent?: string;
  isDisabled?: boolean;
  /** Shows the date as it was given. */
  isFromForwardCurve?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** One end of a period. */
export function PeriodDatePickerItem({
  type,
  date = '',
  setDate,
  isSelected = false,
  setIsSelected,
  datePickerOptions = {},
  from = '',
  sourceComponent = '',
  isDisabled = false,
  isFromForwardCurve = false,
  style,
  textStyle,
}: PeriodDatePickerItemProps) {
  const styles = useThemeStyle(styleCreator);
  const [isOpen, setIsOpen] = useState(false);
  const label = t(`news.filter.period.${type}`);

  const getDateText = () => {
    if (!date || isFromForwardCurve) return date;
    return dayjs(readDate(date)).format(AppConstants.DATE_INPUT_FORMAT);
  };
  const getPlaceholder = () =>
    sourceComponent === 'AnalyticsFilter' && !date ? '' : getDefaultText(type, from);
  const text = isSelected ? getDateText() : '';

  const open = () => {
    setIsOpen(true);
    setIsSelected?.(true);
  };

  const confirm = (picked: Date) => {
    setIsOpen(false);
    setDate(clampDate(picked, datePickerOptions));
  };

  return (
    <>
      <PressArea
        accessibilityLabel={`${type}, date`}
        accessibilityRole="button"
        accessibilityValue={{ text }}
        accessible
        disabled={isDisabled}
        onPress={open}
        style={[styles.field, style]}
        testID={`period-${type}`}
      >
        <View>
          <Text accessible={false} brandColor="label" type="small">
            {label}
          </Text>
          <Text
            accessible={false}
            numberOfLines={1}
            style={[styles.date, textStyle, !isSelected && styles.placeholder]}
          >
            {isSelected ? text : getPlaceholder()}
          </Text>
        </View>
      </PressArea>
      {isSelected && isOpen && (
        <DatePicker
          {...datePickerOptions}
          onCancel={() => setIsOpen(false)}
          onConfirm={confirm}
          title={label}
          value={date ? new Date(readDate(date)) : undefined}
        />
      )}
    </>
  );
}

/** Where a period begins and ends that has not been set. */
function getDefaultText(type: 'from' | 'to', from: string): string {
  const isFromYear = from === 'FilterPeriod';
  if (type === 'to' && isFromYear) return '';
  const now = dayjs();
  const start = isFromYear ? now.startOf('year') : now.subtract(5, 'year');
  return (type === 'from' ? start : now).format(AppConstants.DATE_INPUT_FORMAT);
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    field: {
      flex: 1,
      justifyContent: 'center',
      minHeight: 56,
      paddingHorizontal: 1.5 * metrics.gridStep,
      borderWidth: 1,
      borderRadius: metrics.gridStep / 2,
      borderColor: colors.border2,
      backgroundColor: colors.filterFill,
    },
    date: { fontSize: 16, color: colors.headText },
    placeholder: { color: colors.label },
  });
