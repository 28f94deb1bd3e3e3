import { useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { clampDate, type DateBounds } from '../../calendar/calendarDays';
import { DatePicker } from '../../calendar/DatePicker';
import { useToday } from '../../calendar/useToday';
import { DateField } from './DateField';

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
  style,
  textStyle,
}: PeriodDatePickerItemProps) {
  const [isOpen, setIsOpen] = useState(false);
  const today = useToday();
  const label = t(`news.filter.period.${type}`);

  const getDateText = () => date && dayjs(readDate(date)).format(AppConstants.DATE_INPUT_FORMAT);
  const getPlaceholder = () =>
    sourceComponent === 'AnalyticsFilter' && !date ? '' : getDefaultText(type, from, dayjs(today));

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
      <DateField
        isDisabled={isDisabled}
        isFaint={!isSelected}
        onPress={open}
        placeholder={getPlaceholder()}
        style={style}
        text={isSelected ? getDateText() : undefined}
        textStyle={textStyle}
        type={type}
      />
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

/** The start and end that are shown for a period that is not set. */
function getDefaultText(type: 'from' | 'to', from: string, today: dayjs.Dayjs): string {
  const isFromYear = from === 'FilterPeriod';
  if (type === 'to' && isFromYear) return '';
  const start = isFromYear ? today.startOf('year') : today.subtract(5, 'year');
  return (type === 'from' ? start : today).format(AppConstants.DATE_INPUT_FORMAT);
}
