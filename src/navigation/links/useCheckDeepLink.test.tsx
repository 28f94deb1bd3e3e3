import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { Provider, useSelector } from 'react-redux';

import type { PushEvent } from '@/platform/push/pushEvent';
import { dataOwnerReducer } from '@/store/dataOwner';
import { isLoggedIn } from '@/store/user/selectors';
import { login, logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import type { SignedInNavigation } from '../signedInNavigation';
import { useCheckDeepLink } from './useCheckDeepLink';

jest.mock('@/platform/otherApps/links', () => ({
  getLaunchLink: () => new Promise(() => {}),
  finishLink() {},
  subscribeLinks(listener: typeof followLink) {
    followLink = listener;
    return () => {};
  },
}));

jest.mock('@/platform/push/push', () => ({
  subscribePushes(listener: typeof hearPush) {
    hearPush = listener;
    return () => {};
  },
}));

let followLink: (link: string) => void;
let hearPush: (event: PushEvent) => void;
let opened: string[];

const createHandler = (name: string) => ({
  id: name,
  handle: async () => void opened.push(name),
});

/** Reads each link, and each push for a price, as the way to something of that name. */
const parsers = {
  deepLinkParser: { parse: createHandler },
  pushPayloadParser: { parse: ({ symbol }: { symbol: string }) => createHandler(symbol) },
} as unknown as SignedInNavigation['parsers'];

function start() {
  opened = [];
  AppState.currentState = 'active';
  const { store } = createTestStore({ reducers: { dataOwner: dataOwnerReducer } });
  const enter = (email: string) => {
    const user = { email, token: { access_token: 'a' }, internalUser: false, isLMEUser: false };
    store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  };
  enter('mine@example.com');
  renderHook(() => useCheckDeepLink(true, useSelector(isLoggedIn), parsers), {
    wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>,
  });
  return {
    async signIn(email: string) {
      act(() => enter(email));
      // The screens change first.
      await act(() => new Promise<void>((resolve) => void requestAnimationFrame(() => resolve())));
    },
    signOut: (isSessionExpire: boolean) => act(() => store.dispatch(logout({ isSessionExpire }))),
    follow: (link: string) => act(async () => followLink(link)),
    tapPush: (symbol: string) =>
      act(async () => hearPush({ type: 'response', extras: { symbol } })),
  };
}

test('a link opens, however long the app has been in front', async () => {
  const { follow } = start();
  await follow('early');
  expect(opened).toEqual(['early']);

  const day = 24 * 3_600_000;
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + day);
  await follow('late');
  jest.restoreAllMocks();
  expect(opened).toEqual(['early', 'late']);
});

test.each([
  ['the same user after a time-out', true, 'mine@example.com', ['waiting']],
  ['no other user after a time-out', true, 'other@example.com', []],
  ['whoever signs in after a sign-out', false, 'other@example.com', ['waiting']],
])('a link waits for %s', async (_name, isSessionExpire, email, expected) => {
  const { signIn, signOut, follow } = start();
  signOut(isSessionExpire);
  await follow('waiting');
  expect(opened).toEqual([]);
  await signIn(email);
  expect(opened).toEqual(expected);

  signOut(false);
  await signIn('mine@example.com');
  expect(opened).toEqual(expected);
});

test.each([
  ['the user to whom it was sent', 'mine@example.com', ['waiting']],
  ['nobody else', 'other@example.com', []],
])('a push that is tapped after a sign-out waits for %s', async (_name, email, expected) => {
  const { signIn, signOut, tapPush } = start();
  signOut(false);
  await tapPush('waiting');
  await signIn(email);
  expect(opened).toEqual(expected);
});
