import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AppState, Text, View } from 'react-native';

import { addReachabilityListener } from '@/platform/network/reachability';
import { switchToOffline } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';
import { MINUTE } from '@/utils/durations';

import { splitRichText } from '../text/richTextPieces';
import { Error } from './Error';
import { FailedLoad } from './FailedLoad';
import { FetchView } from './FetchView';
import { fetchViewFail } from './fetchViewFail';
import { LoadingCover } from './LoadingCover';
import { createPicture, PictureContext } from './selfRetry';

jest.mock('@/platform/network/reachability', () => ({
  addReachabilityListener: jest.fn(() => () => {}),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));
const after = (time: number, answer: () => unknown) => async () => {
  await new Promise((resolve) => setTimeout(resolve, time));
  return answer();
};

const failure = { message: 'Server Error' };
const view = (onLoad: () => Promise<unknown>, more = {}) => (
  <FetchView onLoad={onLoad} renderContent={(data) => <Text>{String(data)}</Text>} {...more} />
);

describe('a fetch view', () => {
  test('shows what the newest load brings, whichever ends last', async () => {
    const onDataLoaded = jest.fn();
    const { rerender } = renderComponent(
      view(
        after(500, () => 'old'),
        { onDataLoaded },
      ),
    );
    await wait(50);
    rerender(
      view(
        after(100, () => 'new'),
        { onDataLoaded },
      ),
    );
    await wait(200);
    expect(screen.getByText('new')).toBeTruthy();
    await wait(1000);
    expect(screen.getByText('new')).toBeTruthy();
    expect(onDataLoaded.mock.calls).toEqual([['new'], ['old']]);
  });

  test('offers another try, which replaces the failure', async () => {
    let isBroken = true;
    const { actions } = renderComponent(
      view(
        after(10, () => (isBroken ? Promise.reject(failure) : 'content')),
        { showErrorNotifications: true },
      ),
    );
    await wait(100);
    expect(actions).toContainEqual({
      type: fetchViewFail.type,
      error: failure,
    });
    isBroken = false;
    fireEvent.press(screen.getAllByRole('button', { name: 'Retry' })[0]!);
    expect(screen.queryByText('Communication Error')).toBeNull();
    await wait(100);
    expect(screen.getByText('content')).toBeTruthy();
  });
});

test('a loader stays while the app loads, and after a silent page comes another try', async () => {
  const onRetry = jest.fn();
  const cover = (isRequesting: boolean) => (
    <LoadingCover isLoading isRequesting={isRequesting} onRetry={onRetry} />
  );
  const { rerender } = renderComponent(cover(true));
  const isLoaderShown = () => screen.queryByLabelText('content is loading') !== null;
  await wait(60_000);
  expect(isLoaderShown()).toBe(true);

  rerender(cover(false));
  await wait(19_000);
  expect(isLoaderShown()).toBe(true);
  await wait(2000);
  expect(isLoaderShown()).toBe(false);
  fireEvent.press(screen.getByText('Retry'));
  expect(onRetry).toHaveBeenCalledTimes(1);
  expect(isLoaderShown()).toBe(true);
});

test('a page counts as silent only after a while in sight', async () => {
  let top = 5000;
  const measure = jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((tell) => tell(0, top, 300, 200));
  renderComponent(<LoadingCover isLoading onRetry={() => {}} />);
  await wait(2000);
  await wait(60_000);
  expect(screen.queryByText('Retry')).toBeNull();

  top = 100;
  await wait(2000);
  await wait(15_000);
  expect(screen.queryByText('Retry')).toBeNull();
  await wait(5000);
  expect(screen.getByText('Retry')).toBeTruthy();
  measure.mockRestore();
});

describe('the error panel', () => {
  const onRetry = jest.fn();
  const notFound = { isAxiosError: true, response: { status: 404 } };
  const broken = { message: 'Network Error', request: { responseText: 'Chain validation failed' } };

  const texts = [
    'Communication Error',
    'Retry',
    /^Contact us at/,
    'Content not available',
    'This Report is too large to load in the app',
  ];

  test.each<[unknown, object, typeof texts]>([
    // The error, further props, and which texts are shown
    [undefined, {}, ['Communication Error', /^Contact us at/]],
    [failure, { onRetry }, ['Communication Error', 'Retry', /^Contact us at/]],
    [{ message: 'Network Error' }, { onRetry }, ['Retry', 'Content not available']],
    [broken, {}, []],
    [broken, { onRetry }, []],
    [broken, { showNetworkError: true }, ['Communication Error']],
    [notFound, { onRetry }, ['Communication Error', 'Retry', /^Contact us at/]],
    [notFound, { onRetry, isRecord: true }, ['Content not available']],
    [{ data: 'Report has a large size' }, {}, ['This Report is too large to load in the app']],
  ])('of %j with %j', (error, props, shown) => {
    renderComponent(<Error error={error} {...props} />);
    expect(texts.filter((text) => screen.queryByText(text)).map(String)).toEqual(shown.map(String));
  });

  test('offers no other try to somebody who works offline', () => {
    const { store } = renderComponent(
      <Error error={{ message: 'Network Error' }} onRetry={onRetry} />,
    );
    expect(screen.getByText('Retry')).toBeTruthy();
    act(() => void store.dispatch(switchToOffline()));
    expect(screen.queryByText('Retry')).toBeNull();
  });

  test('asks again when its reader comes back or stays for long, unless it was refused', async () => {
    const setApp = async (state: 'active' | 'background') => {
      AppState.currentState = state;
      const { calls } = jest.mocked(AppState.addEventListener).mock;
      act(() => calls.forEach(([, listener]) => listener(state)));
      await wait(1000);
    };
    AppState.currentState = 'active';
    onRetry.mockClear();
    const { rerender } = renderComponent(<Error error={failure} onRetry={onRetry} />);
    await wait(4 * MINUTE);
    expect(onRetry).not.toHaveBeenCalled();
    await setApp('background');
    await wait(10 * MINUTE);
    expect(onRetry).not.toHaveBeenCalled();
    await setApp('active');
    expect(onRetry).toHaveBeenCalledTimes(1);
    await wait(6 * MINUTE);
    await wait(1000);
    expect(onRetry).toHaveBeenCalledTimes(2);

    const refusal = { isAxiosError: true, response: { status: 403 } };
    rerender(<Error error={refusal} onRetry={onRetry} />);
    await setApp('background');
    await setApp('active');
    expect(onRetry).toHaveBeenCalledTimes(2);
  });

  test('tells of a lost line where the failure is not at hand', () => {
    renderComponent(<FailedLoad onRetry={onRetry} />);
    const [tell] = jest.mocked(addReachabilityListener).mock.lastCall ?? [];
    expect(screen.getByText('Communication Error')).toBeTruthy();
    act(() => tell?.({ isReachable: false }));
    expect(screen.getByText('This content is not available offline')).toBeTruthy();
    expect(screen.getByText('Retry')).toBeTruthy();
  });
});

test.each([
  [
    'Contact us at <{reportSupportError}> if the problem persists',
    ['text', 'reportSupportError', 'text'],
  ],
  ['Wait <<3>> minutes', ['text', 'text', 'text']],
  ['<<mailto:a@b.example>>', ['mailto']],
  ['mailto:a@b.example', ['mailto']],
  ['Call <{supportNumbers}>', ['text', 'supportNumbers']],
  ['Added to >> Crude << and <<Gas>>', ['text']],
])('the pieces of %j', (text, types) => {
  expect(splitRichText(text).map(({ type }) => type)).toEqual(types);
});

test('an inline action ends at the second colon', () => {
  expect(splitRichText('<{inlineAction:web:Open: now}>')).toEqual([
    { type: 'inlineAction', id: 'web', text: 'Open' },
  ]);
});

test('in a picture a failure asks again by itself, ever more seldom, as nobody can press there', async () => {
  AppState.currentState = 'active';
  const renew = jest.fn();
  const onRetry = jest.fn();
  const picture = createPicture(renew);
  const draw = (content: ReactNode, isShown = true) => (
    <PictureContext value={{ ...picture, isShown }}>{content}</PictureContext>
  );
  const { rerender } = renderComponent(draw(<Error error={failure} onRetry={onRetry} />));
  expect(screen.queryByText('Retry')).toBeNull();
  const tries: number[] = [];
  for (const time of [3000, 6000, 12_000, 12_000]) {
    await wait(time);
    tries.push(onRetry.mock.calls.length);
  }
  expect(tries).toEqual([1, 2, 3, 3]);
  expect(renew).not.toHaveBeenCalled();

  onRetry.mockClear();
  rerender(draw(<Error error={failure} onRetry={onRetry} />, false));
  await wait(60_000);
  expect(onRetry).not.toHaveBeenCalled();
  rerender(draw(<Error error={failure} onRetry={onRetry} />));
  await wait(3000);
  expect(onRetry).toHaveBeenCalledTimes(1);

  onRetry.mockClear();
  const refusal = { isAxiosError: true, response: { status: 403 } };
  rerender(draw(<Error error={refusal} onRetry={onRetry} />));
  await wait(60_000);
  expect(onRetry).not.toHaveBeenCalled();

  rerender(draw(<Error error={failure} />));
  await wait(60_000);
  expect(renew).toHaveBeenCalled();
  renew.mockClear();
  rerender(draw(null));
  await wait(200_000);
  expect(renew).not.toHaveBeenCalled();
});
