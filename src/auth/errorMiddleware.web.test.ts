import type { NotificationRequest } from '@/hub/hosts';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ShownOverlay } from '@/hub/overlays';
import { fetchMenuFail } from '@/store/menu/slice';
import { createLMESessionFail } from '@/store/user/lmeSessionActions';
import { isOfflineMode } from '@/store/user/selectors';
import { createTestStore } from '@/testing/createTestStore';

import { errorMiddleware } from './errorMiddleware';

let notices: NotificationRequest[];
let overlays: ShownOverlay[];
let isOnLine = true;

beforeEach(() => {
  jest.useFakeTimers();
  notices = [];
  overlays = [];
  isOnLine = true;
  jest.spyOn(navigator, 'onLine', 'get').mockImplementation(() => isOnLine);
  NavigationService.initNotificationRef({
    show: (notice) => notices.push(notice),
    hide() {},
  });
  NavigationService.initTopOverlayRef({
    show: (overlay) => overlays.push(overlay),
    hide() {},
    updateParams() {},
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const createStore = () => createTestStore({ middlewares: [errorMiddleware] }).store;

const generalNotice = {
  title: 'There was an issue loading this data.',
  message: 'Refresh your screen or contact <{reportSupportError}> if the problem persists.',
};
const failure = { message: 'Request failed with status code 500', response: { status: 500 } };
const withNotification = (errorNotification: unknown, error: object = failure) => ({
  ...error,
  config: { metadata: { errorNotification } },
});
const lostConnection = { message: 'Network Error' };

test.each<[string, object, 'nothing' | 'offline dialog' | object]>([
  ['an error answer', { error: failure }, generalNotice],
  ['an error in the payload', { payload: { error: failure } }, generalNotice],
  ['an error as the payload', { payload: failure }, generalNotice],
  [
    'content that no longer exists',
    { error: { ...failure, isAxiosError: true, response: { status: 404 } } },
    { title: undefined, message: 'Content not available' },
  ],
  [
    'a refused change',
    { error: { ...failure, config: { method: 'delete' } } },
    { title: undefined, message: 'The change could not be saved' },
  ],
  ['an empty error', { error: '' }, generalNotice],
  ['no error at all', {}, generalNotice],
  [
    'an own text without a title',
    { error: withNotification({ title: '', message: 'Session has been expired' }) },
    { title: undefined, message: 'Session has been expired' },
  ],
  [
    'a text that depends on the store',
    { error: withNotification(() => ({ message: 'Own' })) },
    { message: 'Own' },
  ],
  ['a function without a text', { error: withNotification(() => null) }, 'nothing'],
  ['a silent failure', { error: withNotification(false) }, 'nothing'],
  ['offline mode', { error: { name: 'OFFLINE_MODE_ERROR' } }, 'nothing'],
  ['a cancellation', { error: { message: 'ERROR_CANCELLED' } }, 'nothing'],
  ['a lost connection', { error: lostConnection }, 'offline dialog'],
  ['a silent lost connection', { error: withNotification(false, lostConnection) }, 'nothing'],
])('%s is told as it should be', (_name, action, expected) => {
  createStore().dispatch({ type: fetchMenuFail.type, ...action });
  jest.advanceTimersByTime(10);

  const isNotice = typeof expected === 'object';
  expect(notices).toMatchObject(isNotice ? [{ ...expected, actions: [{ title: 'OK' }] }] : []);
  expect(overlays).toMatchObject(
    expected === 'offline dialog' ? [{ id: Overlays.OfflineDialog }] : [],
  );
});

test('failures of the single session stay silent', () => {
  createStore().dispatch(createLMESessionFail({ SessionID: null }));
  jest.advanceTimersByTime(10);
  expect(notices).toEqual([]);
});

describe('the offline dialog', () => {
  type Handlers = {
    onOfflinePress: () => void;
    onRefreshPress: (setPending: (isPending: boolean) => void) => Promise<void>;
  };
  const open = () => {
    const store = createStore();
    store.dispatch({ type: fetchMenuFail.type, error: lostConnection });
    return { store, ...(overlays[0]?.params as Handlers) };
  };

  test('leads into offline mode', () => {
    const { store, onOfflinePress } = open();
    onOfflinePress();
    expect(isOfflineMode(store.getState())).toBe(true);

    store.dispatch({ type: fetchMenuFail.type, error: lostConnection });
    expect(overlays).toHaveLength(1);
  });

  test('comes back until there is a connection', async () => {
    const { onRefreshPress } = open();
    const pending: boolean[] = [];
    isOnLine = false;
    await onRefreshPress((isPending) => pending.push(isPending));
    expect(overlays).toHaveLength(2);
    expect(pending).toEqual([true]);
    jest.advanceTimersByTime(500);
    expect(pending).toEqual([true, false]);

    isOnLine = true;
    await onRefreshPress(() => {});
    expect(overlays).toHaveLength(2);
  });
});
