import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { PanGestureHandler, State } from 'react-native-gesture-handler';

import { Observable } from '@/hub/Observable';
import { subscribeBackButton } from '@/platform/device/backButton';
import { renderComponent } from '@/testing/renderComponent';

import { BottomSheet, type BottomSheetHandle, type BottomSheetProps } from './BottomSheet';

jest.mock('@/platform/device/backButton', () => ({ subscribeBackButton: jest.fn(() => () => {}) }));

const onDismiss = jest.fn();
const SLIDE = 400;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const sheet = (props: BottomSheetProps) => (
  <BottomSheet title="Filters" onDismiss={onDismiss} {...props}>
    <Text>Content</Text>
  </BottomSheet>
);
const wait = (time = SLIDE) => act(async () => jest.advanceTimersByTime(time));
// Hidden from screen readers, which use the close button.
const findScrim = () => screen.queryByTestId('sheet-scrim', { includeHiddenElements: true });
const isShown = () => screen.queryByText('Filters') !== null;
const hasContent = () => screen.queryByText('Content') !== null;

test('slides in with its content a frame behind, and out again', async () => {
  const { rerender } = renderComponent(sheet({ visible: false }));
  expect(isShown()).toBe(false);

  rerender(sheet({ visible: true }));
  expect([isShown(), hasContent()]).toEqual([true, false]);
  await wait();
  expect(hasContent()).toBe(true);

  rerender(sheet({ visible: false }));
  expect(isShown()).toBe(true);
  await wait();
  expect(isShown()).toBe(false);
});

test('a sheet that is opened again while it slides out stays open', async () => {
  const { rerender } = renderComponent(sheet({ visible: true }));
  rerender(sheet({ visible: false }));
  await wait(100);
  rerender(sheet({ visible: true }));
  await wait();
  expect([isShown(), hasContent()]).toEqual([true, true]);
});

describe('a drag', () => {
  const drag = async (translationY: number) => {
    fireEvent(screen.UNSAFE_getByType(PanGestureHandler), 'handlerStateChange', {
      nativeEvent: { oldState: State.ACTIVE, state: State.END, translationY },
    });
    await wait();
  };

  test.each([
    // Length of the drag, whether drags are kept from closing it, whether it is closed
    [200, false, false],
    [201, false, true],
    [-300, false, false],
    [500, true, false],
  ])('by %d of 600 (held: %s) closes: %s', async (travel, isDismissAllowed, closes) => {
    renderComponent(sheet({ visible: true, isDismissAllowed }));
    fireEvent(screen.getByTestId('sheet-panel'), 'layout', {
      nativeEvent: { layout: { height: 600 } },
    });
    await drag(travel);
    expect(isShown()).toBe(!closes);
    expect(onDismiss).toHaveBeenCalledTimes(closes ? 1 : 0);
  });
});

test('asks its owner to close it, by every way', async () => {
  renderComponent(sheet({ visible: true, closeAll: true, withCloseButton: true }));
  // The second of two quick presses that open it.
  fireEvent.press(findScrim()!);
  expect(onDismiss).not.toHaveBeenCalled();
  await wait();
  fireEvent.press(findScrim()!);
  fireEvent.press(screen.getAllByTestId('close-button-icon')[0]!);
  const pressBack = jest.mocked(subscribeBackButton).mock.lastCall?.[0];
  expect(pressBack?.()).toBe(true);
  expect(onDismiss.mock.calls).toEqual([[true], [], []]);
  expect(isShown()).toBe(true);
});

test('leaves the back button to others while it is hidden', () => {
  renderComponent(sheet({ visible: false }));
  expect(jest.mocked(subscribeBackButton).mock.lastCall?.[0]()).toBe(false);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('has no scrim over another sheet, unless asked for one', () => {
  const { rerender } = renderComponent(sheet({ visible: true, multiOverlay: true }));
  expect(findScrim()).toBeNull();
  rerender(sheet({ visible: true, multiOverlay: true, forceOverlayStyle: true }));
  expect(findScrim()).toBeTruthy();
});

test('dismiss settles once the sheet is gone', async () => {
  const ref = createRef<BottomSheetHandle>();
  renderComponent(sheet({ ref, visible: true }));
  let isSettled = false;
  void ref.current?.dismiss().then(() => {
    isSettled = true;
  });
  expect([isSettled, onDismiss.mock.calls.length]).toEqual([false, 0]);
  await wait();
  expect([isSettled, onDismiss.mock.calls.length, isShown()]).toEqual([true, 1, false]);
});

test('tells who opened it that it has closed', () => {
  const onClosed = jest.fn();
  Observable.subscribe('bottom-sheet-closed-legends', onClosed);
  const { unmount } = renderComponent(sheet({ visible: true, accessibilityFocusId: 'legends' }));
  expect(onClosed).not.toHaveBeenCalled();
  unmount();
  expect(onClosed).toHaveBeenCalledTimes(1);
  Observable.unsubscribe('bottom-sheet-closed-legends', onClosed);
});
