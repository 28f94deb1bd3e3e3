import { act, fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import type { NotificationRequest } from '@/hub/hosts';
import { NavigationService } from '@/hub/NavigationService';
import { isScreenReaderEnabled } from '@/platform/accessibility/screenReader';
import { showAlert } from '@/platform/drawing/alert';
import { login, logout } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';

import { SheetBottomButton } from '../sheets/SheetBottomButton';
import { NotificationManager } from './NotificationManager';

// In tests animations end at once; here they have to take their time.
jest.mock('react-native/Libraries/Animated/AnimatedMock', () =>
  jest.requireActual('react-native/Libraries/Animated/AnimatedImplementation'),
);
jest.mock('@/platform/drawing/animation', () => ({ useNativeDriver: false }));
jest.mock('@/platform/drawing/alert');
jest.mock('@/platform/accessibility/screenReader', () => ({
  isScreenReaderEnabled: jest.fn(async () => false),
  subscribeScreenReader: () => () => {},
}));

/** The time a notice takes to slide in or out, and the frame before it. */
const MOVE = 350;

const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
const request = (message: string, more: Partial<NotificationRequest> = {}) => {
  const onDismiss = jest.fn();
  act(() => NavigationService.getNotificationManager()?.show({ message, onDismiss, ...more }));
  return onDismiss;
};
const hide = () => act(() => NavigationService.getNotificationManager()?.hide());
const isShown = (message: string) => screen.queryByText(message) !== null;

/** Draws the host, and waits until it knows whether a screen reader is on. */
async function start() {
  const host = <NotificationManager ref={NavigationService.initNotificationRef} />;
  const { store } = renderComponent(host);
  await act(async () => {});
  return store;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [undefined, 3000],
  [1000, 1000],
  [0, 4000],
])('a timeout of %s keeps the notice in full sight for %s ms', async (hideTimeout, expected) => {
  await start();
  const onDismiss = request('Saved', { hideTimeout });
  wait(MOVE + expected);
  expect(onDismiss).not.toHaveBeenCalled();
  wait(MOVE);
  expect(onDismiss).toHaveBeenCalledTimes(1);
  hide();
  wait(MOVE);
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('it stands above the buttons of an open sheet', async () => {
  const sheet = renderComponent(<SheetBottomButton title="Apply" />);
  const button = sheet.getByTestId('sheet-bottom-button');
  fireEvent(button, 'layout', { nativeEvent: { layout: { height: 90 } } });
  await start();
  const getBottom = () =>
    StyleSheet.flatten(screen.getByTestId('notification-view').props.style).bottom;
  request('Too many');
  wait(MOVE);
  expect(getBottom()).toBeGreaterThan(90);

  act(() => sheet.unmount());
  expect(getBottom()).toBeLessThan(90);
});

test('a newer notice waits until the one in sight has left', async () => {
  await start();
  const onFirstDismissed = request('First');
  wait(MOVE);
  request('Second');
  wait(200);
  expect(isShown('First')).toBe(true);
  wait(MOVE - 200);
  expect(isShown('Second')).toBe(true);
  expect(onFirstDismissed).toHaveBeenCalledTimes(1);
  wait(3000);
  expect(isShown('Second')).toBe(true);
});

test('a newer notice takes the place of one that is still coming in', async () => {
  await start();
  const onFirstDismissed = request('First');
  wait(100);
  const onSecondDismissed = request('Second');
  wait(50);
  expect(isShown('Second')).toBe(true);
  wait(3000 + 2 * MOVE);
  expect(onFirstDismissed).not.toHaveBeenCalled();
  expect(onSecondDismissed).toHaveBeenCalledTimes(1);
});

test('a press that closes a sheet takes away the notice in sight, not the one it asks for', async () => {
  await start();
  request('Before');
  wait(MOVE);
  request('Saved');
  hide();
  wait(2 * MOVE);
  expect([isShown('Before'), isShown('Saved')]).toEqual([false, true]);
  hide();
  wait(MOVE);
  expect(isShown('Saved')).toBe(false);
});

test('a notice takes presses once it is in place, and does not report that it went away then', async () => {
  await start();
  const onPress = jest.fn();
  const onDismiss = request('Added', { actions: [{ title: 'Change', onPress }] });
  wait(200);
  fireEvent.press(screen.getByText('Change'));
  expect(onPress).not.toHaveBeenCalled();
  wait(MOVE - 200);
  fireEvent.press(screen.getByText('Change'));
  expect(onPress).toHaveBeenCalledTimes(1);
  wait(3000 + MOVE);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('an offer outlasts the screen on which it came, and ends with its answer', async () => {
  await start();
  const onPress = jest.fn();
  request('Dubai is ready', { isOffer: true, actions: [{ title: 'Open', onPress }] });
  wait(MOVE);
  hide();
  wait(MOVE);
  fireEvent.press(screen.getByText('Open'));
  expect(onPress).toHaveBeenCalledTimes(1);
  wait(MOVE);
  expect(isShown('Dubai is ready')).toBe(false);
});

test.each([
  ['in sight', 1000],
  ['still coming in', 100],
  ['asked for at the same moment', 0],
])('an offer that was %s comes back after a notice that only informs', async (_when, time) => {
  await start();
  const onPress = jest.fn();
  request('Dubai is ready', { isOffer: true, actions: [{ title: 'Open', onPress }] });
  if (time) wait(time);
  request('Saved');
  wait(2 * MOVE);
  expect([isShown('Saved'), isShown('Dubai is ready')]).toEqual([true, false]);
  wait(3000 + MOVE);
  // Neither the end of the notice nor another screen takes it away.
  hide();
  wait(MOVE);
  fireEvent.press(screen.getByText('Open'));
  expect(onPress).toHaveBeenCalledTimes(1);
  wait(2 * MOVE);
  expect(isShown('Dubai is ready')).toBe(false);
});

test('an offer that is taken up while a notice pushes it out does not come back', async () => {
  await start();
  request('Dubai is ready', { isOffer: true, actions: [{ title: 'Open', onPress() {} }] });
  wait(MOVE);
  request('Saved');
  wait(100);
  fireEvent.press(screen.getByText('Open'));
  wait(2 * MOVE);
  expect(isShown('Saved')).toBe(true);
  wait(3000 + 2 * MOVE);
  expect(isShown('Dubai is ready')).toBe(false);
});

test('an offer goes with the user to whom it was made', async () => {
  const { dispatch } = await start();
  const token = { access_token: 'token', expiresAt: 0 };
  const user = { email: 'full@example.com', token, internalUser: false, isLMEUser: false };
  act(() => void dispatch(login({ user, method: 'credentials', isTablet: false })));
  request('Dubai is ready', { isOffer: true });
  request('Murban is ready', { isOffer: true });
  wait(MOVE);
  act(() => void dispatch(logout()));
  request('Signed out');
  wait(3 * MOVE);
  expect(isShown('Signed out')).toBe(true);
  wait(3000 + 2 * MOVE);
  expect([isShown('Murban is ready'), isShown('Dubai is ready')]).toEqual([false, false]);
});

test('a screen reader gets one alert at a time', async () => {
  jest.mocked(isScreenReaderEnabled).mockResolvedValueOnce(true);
  await start();
  request('Write to <{mailto:help@example.com}>');
  request('Dropped');
  expect(jest.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual([
    'Write to help@example.com',
  ]);
  jest.mocked(showAlert).mock.calls[0]?.[2]?.[0]?.onPress?.();
  request('Next');
  expect(showAlert).toHaveBeenCalledTimes(2);
  expect(isShown('Next')).toBe(false);
  jest.mocked(showAlert).mock.calls[1]?.[2]?.[0]?.onPress?.();

  // An offer waits until the alert that is open has been read.
  const onPress = jest.fn();
  request('Saved');
  request('Dubai is ready', { isOffer: true, actions: [{ title: 'Open', onPress }] });
  expect(showAlert).toHaveBeenCalledTimes(3);
  jest.mocked(showAlert).mock.calls[2]?.[2]?.[0]?.onPress?.();
  const buttons = jest.mocked(showAlert).mock.calls[3]?.[2];
  expect(buttons?.map(({ text }) => text)).toEqual(['Open', 'Ok']);
  buttons?.[0]?.onPress?.();
  expect(onPress).toHaveBeenCalledTimes(1);
});
