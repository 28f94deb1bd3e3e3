import { act, fireEvent, screen } from '@testing-library/react-native';
import { Animated } from 'react-native';

import { renderComponent } from '@/testing/renderComponent';

import { TabBar } from './TabBar';
import type { TabBarProps } from './tabBarTypes';

const navigation = { isFocused: true };
jest.mock('@react-navigation/native', () => ({
  NavigationContext: jest.requireActual('react').createContext(undefined),
  useIsFocused: () => navigation.isFocused,
}));

const routes = [
  { key: 'a', name: 'oil', editable: true },
  { key: 'b', name: 'gas', editable: true },
  { key: 'c', name: 'x'.repeat(31) },
];
const draw = async (props: Partial<TabBarProps> = {}) => {
  renderComponent(
    <TabBar
      jumpTo={() => {}}
      position={new Animated.Value(0)}
      state={{ index: 1, routes }}
      {...props}
    />,
  );
  await act(async () => jest.runAllTimers());
};

beforeEach(() => {
  jest.useFakeTimers();
  navigation.isFocused = true;
});

afterEach(() => jest.useRealTimers());

test('a long label is cut on the screen, but not for screen readers', async () => {
  await draw();
  expect(screen.getByText(`${'x'.repeat(30)}...`)).toBeTruthy();
  expect(screen.getByLabelText('X'.repeat(31))).toBeTruthy();
});

test('only the active one of the editable tabs can be closed', async () => {
  const closeFun = jest.fn();
  await draw({ closeFun });
  const buttons = screen.getAllByRole('button', { name: 'close' });
  expect(buttons).toHaveLength(2);
  for (const button of buttons) fireEvent.press(button);
  expect(closeFun.mock.calls).toEqual([['b']]);
});

test('the strip is there while its screen is, unless it is told to stay', async () => {
  navigation.isFocused = false;
  await draw();
  expect(screen.queryByText('oil')).toBeNull();
  await draw({ hideUnfocused: false });
  expect(screen.getByText('oil')).toBeTruthy();
});

test('a tab is opened by its key, and its screen hears which one is active', async () => {
  const jumpTo = jest.fn();
  const onTabChange = jest.fn();
  await draw({ jumpTo, onTabChange });
  expect(onTabChange.mock.calls).toEqual([[1]]);
  fireEvent.press(screen.getByText('oil'));
  jest.runAllTimers();
  expect(jumpTo.mock.calls).toEqual([['a']]);
});
