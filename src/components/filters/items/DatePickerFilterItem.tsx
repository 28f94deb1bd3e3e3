import { useState } from 'react';

import { AppConstants } from '@/constants/appConstants';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { clampDate } from '../../calendar/calendarDays';
import { DatePicker } from '../../calendar/DatePicker';
import { LineItem, type LineItemProps } from '../../rows/LineItem';

export type DatePickerFilterItemProps = Omit<LineItemProps, 'subTitle' | 'onPress'> & {
  title: string;
  /** Written "MM/DD/YYYY". */
  value: string;
  /** Receives the chosen day, written like the value. */
  onChange: (value: string) => void;
  minimumDate: Date;
  maximumDate: Date;
};

/** A row that holds a day and opens a calendar to change it. */
export function DatePickerFilterItem({
  value,
  onChange,
  minimumDate,
  maximumDate,
  ...rest
}: DatePickerFilterItemProps) {
  const text = useDateFormatByCulture(value, { postfixFormat: '' });
  const [isOpen, setIsOpen] = useState(false);

  const confirm = (picked: Date) => {
    setIsOpen(false);
    const date = clampDate(picked, { minimumDate, maximumDate });
    onChange(dayjs(date).format(AppConstants.MOC_DATE_FORMAT));
  };

  return (
    <>
      <LineItem
        {...rest}
        accessibilityRole="button"
        onPress={() => setIsOpen(true)}
        subTitle={text}
      />
      {isOpen && (
        <DatePicker
          maximumDate={maximumDate}
          minimumDate={minimumDate}
          onCancel={() => setIsOpen(false)}
          onConfirm={confirm}
          title={rest.title}
          value={value ? new Date(readDate(value)) : undefined}
        />
      )}
    </>
  );
}
