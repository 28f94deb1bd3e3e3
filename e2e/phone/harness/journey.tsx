import { fireEvent, render, screen } from '@testing-library/react-native/pure';
import { format } from 'node:util';
import { Profiler } from 'react';
import {
  AppState,
  type AppStateStatus,
  DeviceEventEmitter,
  Dimensions,
  Linking,
  Platform,
} from 'react-native';

import { AppRoot } from '@/app/AppRoot';
import { serviceAddress } from '@/platform/network/serviceAddress';
import { pause } from '@/testing/waits';

import { createControl } from '../../control';
import { findAround, holdAtEdge, swipeRow, swipeScreenAway } from './fingers';
import {
  answersPress,
  type Element,
  findCrashes,
  isInFront,
  isTakenAbove,
  measureNewViews,
} from './nativeTree';

/** A visible text, a test id, or a label for screen readers. */
type Target = string | RegExp | { id: string | RegExp } | { label: string | RegExp };

/**
 * The number of attempts. Counting attempts instead of seconds gives a busy machine as many as an
 * idle one.
 */
const PATIENCE = 250;

const errors: string[] = [];
/** Whether the app has changed its view since the last check, which is slow. */
let isDrawnAnew = true;

const toText = (value: unknown) =>
  value instanceof Error ? value.stack?.replace(/\n.*node_modules.*/g, '') : value;

function query(target: Target): Element[] {
  const all = { includeHiddenElements: true };
  if (typeof target === 'string' || target instanceof RegExp)
    return screen.queryAllByText(target, all);
  return 'id' in target
    ? screen.queryAllByTestId(target.id, all)
    : screen.queryAllByLabelText(target.label, all);
}

const findAll = (target: Target) => query(target).filter(isInFront);

function check() {
  const faults = [...errors, ...findCrashes()];
  if (faults.length > 0) throw new Error([...new Set(faults)].join('\n'));
}

/** Lets the app run until `look` returns something. */
async function until<Found>(look: () => Found | Promise<Found>, wanted = 'a condition') {
  for (let turn = 0; turn < PATIENCE; turn += 1) {
    await pause(40);
    if (isDrawnAnew || errors.length > 0) {
      isDrawnAnew = false;
      measureNewViews();
      check();
    }
    const found = await look();
    if (found) return found;
  }
  const texts = findAll(/./).flatMap(({ props }) => [props.children].flat());
  const shown = texts.filter((text) => typeof text === 'string').join(' | ');
  throw new Error(`Waited in vain for ${wanted}. The screen says:\n${shown}`);
}

/** Waits for the first match, or the one with this index; -1 is the last, which is in front. */
const see = (target: Target, index = 0) => until(() => findAll(target).at(index), format(target));

async function fire(target: Target, event: string, ...values: unknown[]) {
  fireEvent(await see(target), event, ...values);
  check();
}

const seePressable = (target: Target, index = 0) =>
  until(
    () => {
      const found = findAll(target).at(index);
      return found && answersPress(found) ? found : undefined;
    },
    format(target, 'to press'),
  );

async function press(target: Target, index?: number) {
  fireEvent(await seePressable(target, index), 'press', touch);
  check();
}

/** Presses twice in quick succession. The second press hits whatever is at that place by then. */
async function pressTwice(target: Target, next: Target) {
  for (const [turn, met] of [target, next].entries()) {
    const element = await seePressable(met);
    const at = { pageX: 100, pageY: 100, touches: [{}], timestamp: 200 * turn, target: turn };
    if (!isTakenAbove(element, { nativeEvent: at })) fireEvent(element, 'press', touch);
  }
  check();
}

async function swipe(target: Target, way: number) {
  const isFollowing = swipeRow(await see(target), way);
  await until(() => true);
  return isFollowing;
}

/** Holds a row at the lower edge of its list until that has scrolled so far, and drops it there. */
async function dragAtEdge(handle: Target, way: number) {
  const held = holdAtEdge(await see(handle));
  await until(() => held.getOffset() >= way, 'the list to scroll');
  held.drop();
}

/** Leaves the screen in front as the phone's own way is: with a swipe, or the back button. */
async function goBack() {
  if (Platform.OS === 'ios') swipeScreenAway(screen.UNSAFE_root);
  else DeviceEventEmitter.emit('hardwareBackPress');
  await until(() => true);
}

/** Pulls the list or page around the target down, so that it is read again. */
async function pull(target: Target) {
  const list = findAround(await see(target), ({ props }) => props.refreshControl);
  list.props.refreshControl.props.onRefresh();
  check();
}

const openApp = () =>
  render(
    <Profiler id="app" onRender={() => (isDrawnAnew = true)}>
      <AppRoot />
    </Profiler>,
  );

const touch = { nativeEvent: {}, persist() {}, preventDefault() {}, stopPropagation() {} };

const phone = {
  ...createControl(serviceAddress()),
  until,
  see,
  seeNo: (target: Target) => until(() => findAll(target).length === 0, format(target, 'to go')),
  press,
  pressTwice,
  /** Swipes a row aside; see `swipeRow`. */
  swipe,
  dragAtEdge,
  pull,
  goBack,
  type: (target: Target, text: string) => fire(target, 'changeText', text),
  /** Triggers any other event on the element, or on its nearest ancestor with a handler. */
  fire,

  openLink(url: string) {
    for (const [, listener] of jest.mocked(Linking.addEventListener).mock.calls) listener({ url });
  },

  /** Follows a link after Android has closed the app's screens, but not ended its code. */
  leaveAndStart(url: string) {
    screen.unmount();
    jest.mocked(Linking.getInitialURL).mockResolvedValue(url);
    openApp();
  },

  /** Sends the app to the background for the time of the steps. */
  async leaveFor(steps: () => Promise<unknown>) {
    const tell = (state: AppStateStatus) => {
      AppState.currentState = state;
      for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
    };
    tell('background');
    await steps();
    // Nobody is back in the same instant, and the app would not notice that it was left.
    await until(() => true);
    tell('active');
  },

  async signIn(email = 'full@example.com') {
    await phone.type({ id: 'email-input' }, email);
    await phone.type({ id: 'password-input' }, 'tavrin');
    await phone.press({ id: 'button-login' });
  },
};

type Options = {
  /** False for a journey that begins at the login screen instead of the news. */
  isSignedIn?: boolean;
  /** Runs before the app starts. */
  prepare?: (given: typeof phone) => unknown;
};

/**
 * Starts the whole app and runs the steps. A step fails on any logged error, and on anything that
 * would crash the app on a phone. A file holds one journey, since the app starts once in it.
 */
export function journey(
  name: string,
  steps: (given: typeof phone) => Promise<unknown>,
  { isSignedIn = true, prepare }: Options = {},
) {
  test(`${name}`, async () => {
    const size = { width: 390, height: 844, scale: 3, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
    // React must not wait for `act` here, as the app runs freely like on a phone.
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    jest
      .spyOn(console, 'error')
      .mockImplementation((...texts) => errors.push(format(...texts.map(toText))));
    await prepare?.(phone);

    openApp();
    try {
      if (isSignedIn) {
        await phone.signIn();
        await see({ id: 'news-item' });
      }
      await steps(phone);
      await until(() => true);
    } finally {
      screen.unmount();
    }
  });
}
