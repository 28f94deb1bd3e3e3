import { act, screen } from '@testing-library/react-native';

import { changeRegionalSettings } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';
import { getDeviceOffset } from '@/utils/readDate';

import { PeriodDatePickerItem } from '../filters/items/PeriodDatePickerItem';
import { Calendar } from './Calendar';

afterEach(() => jest.useRealTimers());

test.each([
  ['behind', new Date(2027, 0, 1, 1), -2, '31 Dec 2026', 'December 2026'],
  ['ahead of', new Date(2026, 11, 31, 23), 2, '01 Jan 2027', 'January 2027'],
])('today is that of a user who is a day %s the device', (_case, now, hours, day, month) => {
  jest.useFakeTimers({ now });
  const { store, rerender } = renderComponent(<></>);
  const utcOffset = getDeviceOffset(now.getTime()) / 60 + hours;
  act(() => void store.dispatch(changeRegionalSettings({ utcOffset })));
  rerender(
    <>
      <PeriodDatePickerItem setDate={() => {}} type="to" />
      <Calendar onDayPress={() => {}} />
    </>,
  );
  expect(screen.getByText(day)).toBeTruthy();
  expect(screen.getByText(month)).toBeTruthy();
});
