import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';

import { PerSignIn } from '@/components/screen/PerSignIn';
import { eventBus, type OverlayStateChangeEvent } from '@/hub/eventBus';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { DismissOptions, OverlayProps, OverlayRequest, ShownOverlay } from '@/hub/overlays';
import { isUnsaved } from '@/hub/unsavedScreens';
import { logout, switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { OverlayManager } from './OverlayManager';
import type { OverlayTable } from './signInOverlays';

const A = Overlays.GridInfo;
const B = Overlays.PromptDialog;
const C = Overlays.AddToBookmark;

/** Every drawing of every overlay, as "id:visible", and the inputs of the latest one. */
let drawings: string[];
let mounts: string[];
let inputs: OverlayProps & Record<string, unknown>;

const createOverlay = (id: string) =>
  function Overlay(props: OverlayProps & Record<string, unknown>) {
    useEffect(() => {
      mounts.push(id);
    }, []);
    drawings.push(`${id}:${props.visible}`);
    inputs = props;
    return <Text>{id}</Text>;
  };

const overlays: Partial<OverlayTable> = {};
for (const id of [A, B, C, Overlays.NewsDetails, Overlays.InputDialog]) {
  const Overlay = createOverlay(id);
  Object.assign(overlays, { [id]: () => Overlay });
}

let events: OverlayStateChangeEvent[];
let endSubscription: () => void;
const createStore = () => createTestStore().store;
let store: ReturnType<typeof createStore>;

const getHost = () => {
  const host = NavigationService.getOverlayManager();
  if (!host) throw new Error('The host is gone');
  return host;
};
/** The overlays of the test accept any params. */
const show = (...requests: ShownOverlay[]) => {
  act(() => requests.forEach((request) => getHost().show(request as OverlayRequest)));
  act(() => jest.runAllTimers());
};
const dismiss = (options?: DismissOptions | boolean | null) => {
  act(() => inputs.onDismiss(options));
  act(() => jest.runAllTimers());
};
const getStack = () => getHost().activeOverlays.map(({ id }) => id);

beforeEach(() => {
  jest.useFakeTimers();
  drawings = [];
  mounts = [];
  events = [];
  store = createStore();
  store.dispatch(switchToOffline());
  render(
    <Provider store={store}>
      <PerSignIn>
        <OverlayManager
          multiOverlay={false}
          overlays={overlays}
          ref={NavigationService.initOverlayRef}
        />
      </PerSignIn>
    </Provider>,
  );
  endSubscription = eventBus.subscribeOverlayStateChange((event) => events.push(event));
});
afterEach(() => {
  endSubscription();
  jest.useRealTimers();
});

test('only the top overlay is mounted, hidden at first and visible one turn later', () => {
  show({ id: A }, { id: B }, { id: A });

  expect(getStack()).toEqual([A, B, A]);
  expect(mounts).toEqual([A]);
  expect(drawings[0]).toBe(`${A}:false`);
  expect(drawings.at(-1)).toBe(`${A}:true`);
});

test.each<[string, ShownOverlay[], string[]]>([
  ['the same id on top is replaced', [{ id: A }, { id: A }], [A]],
  ['"reset" leaves the new one alone', [{ id: A }, { id: B }, { id: C, mode: 'reset' }], [C]],
])('%s', (_rule, requests, stack) => {
  show(...requests);
  expect(getStack()).toEqual(stack);
  expect(events.map(({ id }) => id)).toEqual(requests.map(({ id }) => id));
});

test('an overlay shown again stays mounted and visible and gets the new inputs', () => {
  show({ id: A, params: { value: 1 } });
  drawings = [];
  show({ id: A, params: { value: 2 } });

  expect(mounts).toEqual([A]);
  expect(new Set(drawings)).toEqual(new Set([`${A}:true`]));
  expect(inputs.value).toBe(2);
});

test('a dismissal is announced, told to the overlay once, and brings back the one below', () => {
  const onDismiss = jest.fn();
  show({ id: A }, { id: B, params: { onDismiss } });
  events = [];
  drawings = [];
  mounts = [];

  dismiss();

  expect(events).toEqual([{ id: 'close-overlay', params: {} }]);
  expect(onDismiss.mock.calls).toEqual([[]]);
  expect(mounts).toEqual([A]);
  expect(drawings[0]).toBe(`${A}:false`);
  expect(drawings.at(-1)).toBe(`${A}:true`);
});

test('an overlay can dismiss the one below together with itself', () => {
  show({ id: A });
  show({ id: B, params: { onDismiss: inputs.onDismiss } });

  dismiss(false);

  expect(getStack()).toEqual([]);
});

test('an overlay that closes late leaves open what was shown above it or in its place', () => {
  show({ id: A });
  const closeFirst = inputs.onDismiss;
  show({ id: B });
  act(() => closeFirst());
  expect(getStack()).toEqual([B]);
  act(() => closeFirst());
  expect(getStack()).toEqual([B]);
});

test('a form stays in front, and holds nothing back, when a link leads to its own screen', () => {
  const page = { key: 'page', name: 'alerts' };
  const state = { ...page, index: 0, routes: [page], routeNames: [], type: 'stack' };
  jest.spyOn(NavigationService, 'getCurrentRoute').mockReturnValue(page);
  jest.spyOn(NavigationService, 'getState').mockReturnValue({ ...state, stale: false });
  show({ id: Overlays.InputDialog });
  act(() => {
    getHost().setFormsAside();
    getHost().hide({ hideAll: true });
    expect(isUnsaved(page)).toBe(true);
    getHost().returnForms();
  });
  expect(getStack()).toEqual([Overlays.InputDialog]);
  expect(mounts).toEqual([Overlays.InputDialog]);
  expect(isUnsaved(page)).toBe(false);
  jest.restoreAllMocks();
});

test('hiding an overlay does not report a dismissal', () => {
  const onDismiss = jest.fn();
  show({ id: A, params: { onDismiss } }, { id: B, params: { onDismiss } });
  events = [];

  act(() => getHost().hide());
  expect(getStack()).toEqual([A]);
  act(() => getHost().hide({ hideAll: true }));
  act(() => getHost().hide());

  expect(getStack()).toEqual([]);
  expect(events).toEqual([]);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('an overlay comes back with the inputs that it had when it was covered', () => {
  show({ id: Overlays.NewsDetails, params: { itemId: '1' } });
  act(() => getHost().updateParams(Overlays.NewsDetails, { reading: { itemId: '7' } }));
  show({ id: C });

  dismiss();

  expect(inputs).toMatchObject({ itemId: '1', reading: { itemId: '7' }, visible: true });
  expect(inputs).not.toHaveProperty('multiOverlay');
});

test('fresh inputs reach the overlay and the component that it hosts', () => {
  show({ id: A }, { id: B, params: { title: 'old', props: { title: 'old', kept: true } } });
  events = [];

  act(() => getHost().updateParams(B, { title: 'new' }));
  act(() => getHost().updateParams(A, { title: 'not on top' }));

  expect(inputs).toMatchObject({
    title: 'new',
    props: { title: 'new', kept: true },
    visible: true,
  });
  expect(mounts).toEqual([B]);
  expect(events).toEqual([]);
});

test('an overlay that is dismissed with null closes as any other', () => {
  show({ id: A }, { id: B });
  dismiss(null);
  expect(getStack()).toEqual([A]);
});

test('signing out closes all overlays without reporting dismissals', () => {
  const onDismiss = jest.fn();
  show({ id: A }, { id: B, params: { onDismiss } });
  events = [];

  act(() => {
    store.dispatch(logout({}));
  });

  expect(getStack()).toEqual([]);
  expect(events).toEqual([]);
  expect(onDismiss).not.toHaveBeenCalled();
});

test('an overlay that cannot be drawn shows the error view, which tries again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  let isBroken = true;
  overlays[Overlays.MapLegends] = () => () => {
    if (isBroken) throw new Error('broken');
    return <Text>Legends</Text>;
  };
  show({ id: Overlays.MapLegends });
  act(() => jest.runAllTimers());

  isBroken = false;
  fireEvent.press(screen.getByText('Retry'));
  expect(await screen.findByText('Legends')).toBeTruthy();
  delete overlays[Overlays.MapLegends];
});
