import { REHYDRATE } from 'redux-persist';

import { speech } from '@/platform/speech/speech';
import { speakText } from '@/store/speakText';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { audibleSaga } from './effects';
import {
  audibleReducer,
  close,
  next,
  pause,
  play,
  resume,
  setScreen,
  speakStatus,
  speakTextFail,
  speakTextStarted,
} from './slice';

/** A browser without voices reads in silence, as long as a voice would take. */
const longest = 600_000;

let speak: jest.SpyInstance<Promise<void>, Parameters<typeof speech.speak>>;

function start() {
  const { store, actions } = createTestStore({
    reducers: { audible: audibleReducer },
    lastingSagas: [audibleSaga],
  });
  const subscriptions = [
    speech.subscribe('start', () => store.dispatch(speakStatus({ ttsStatus: 'started' }))),
    speech.subscribe('finish', () => store.dispatch(speakStatus({ ttsStatus: 'finished' }))),
  ];
  stop = () => subscriptions.forEach((unsubscribe) => unsubscribe());
  return {
    dispatch: store.dispatch,
    getState: () => store.getState().audible,
    getFailures: () => actions.filter(speakTextFail.match).map(({ payload }) => `${payload}`),
    getTypes: () => actions.map(({ type }) => type),
  };
}
let stop = () => {};

const pass = (time: number) => jest.advanceTimersByTimeAsync(time);
const getSpoken = () => speak.mock.calls.map(([text]) => text);

beforeEach(() => {
  jest.useFakeTimers();
  speak = jest.spyOn(speech, 'speak');
});
afterEach(async () => {
  await speech.stop();
  stop();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const longText = Array.from({ length: 900 }, (_, index) => `word${index}`).join(' ');

test.each([
  ['from the start', play('a', 'top', longText)],
  ['after another', next('a', longText)],
])('a long text is read to its end, piece by piece, %s', async (_, action) => {
  const { dispatch, getState, getFailures } = start();
  dispatch(action);
  await pass(2000);
  expect(getState()).toMatchObject({ currentPlayingId: 'a', showPlayer: true, isPlaying: true });
  expect(getSpoken()).toHaveLength(1);

  await pass(longest);
  expect(getSpoken().every((piece) => piece.length <= 2000)).toBe(true);
  expect(getSpoken().join(' ')).toBe(longText);
  expect(getState().isPlaying).toBe(false);
  expect(getFailures()).toEqual([]);
});

test('a halted text waits with its next piece', async () => {
  const { dispatch } = start();
  dispatch(play('a', 'top', longText));
  await pass(2000);
  dispatch(pause());
  await pass(longest);
  expect(getSpoken()).toHaveLength(1);
  dispatch(resume());
  await pass(longest);
  expect(getSpoken().join(' ')).toBe(longText);
});

test('a voice that ends as it is halted goes on with the next piece, or reads the text anew', async () => {
  jest.spyOn(speech, 'pause').mockResolvedValue();
  const { dispatch, getState } = start();
  dispatch(play('a', 'top', longText));
  await pass(2000);
  for (let count = 1; getState().pieces.length > 0; count += 1) {
    dispatch(pause());
    await pass(longest);
    expect(getSpoken()).toHaveLength(count);
    dispatch(resume());
    await pass(0);
  }
  dispatch(pause());
  await pass(longest);
  expect(getSpoken().join(' ')).toBe(longText);
  // So the button does not resume what is over.
  expect(getState()).toMatchObject({ isPlaying: false, isPaused: false });
  dispatch(pause());
  expect(getState().isPaused).toBe(false);
});

test('the next entry is prepared after 100 ms and heard a second later', async () => {
  const { dispatch, getTypes } = start();
  dispatch(play('a', 'top', 'First'));
  await pass(1100);

  const before = getTypes().length;
  const seen = [];
  dispatch(close());
  dispatch(next('b', 'Second', 'LatinAmerican Spanish'));
  for (const time of [99, 1, 999, 1]) {
    await pass(time);
    seen.push([
      getTypes()
        .slice(before)
        .filter((type) => type !== speakStatus.type),
      getSpoken(),
    ]);
  }
  expect(speak).toHaveBeenLastCalledWith('Second', 'es');
  const steps = [close.type, next.type];
  expect(seen).toEqual([
    [steps, ['First']],
    [[...steps, play.type], ['First']],
    [[...steps, play.type], ['First']],
    [
      [...steps, play.type, speakTextStarted.type],
      ['First', 'Second'],
    ],
  ]);
});

test.each([
  ['another article', play('b', 'top', 'Second'), ['Second']],
  ['the close button', close(), []],
  ['another screen', setScreen({ screen: 'News' }), []],
  ['a sign-out', logout(), []],
])('an article that is being prepared gives way to %s', async (_, action, spoken) => {
  const { dispatch, getState } = start();
  dispatch(play('a', 'top', 'First'));
  await pass(900);
  dispatch(action);
  await pass(5000);
  expect(getSpoken()).toEqual(spoken);
  expect(getState().showPlayer).toBe(spoken.length > 0);
});

test('a sign-out silences the voice and takes the player away', async () => {
  const { dispatch, getState } = start();
  const isCut = jest.fn();
  speech.subscribe('cancel', isCut);
  dispatch(play('a', 'top', longText));
  await pass(2000);
  dispatch(logout());
  await pass(longest);
  expect(isCut).toHaveBeenCalledTimes(1);
  expect(getSpoken()).toHaveLength(1);
  expect(getState()).toMatchObject({ showPlayer: false, currentPlayingId: '', pieces: [] });
});

test.each([
  ['cannot read', () => Promise.reject(new Error('No voice')), 'Error: No voice'],
  ['never begins', () => new Promise<void>(() => {}), 'Error: The voice does not begin'],
])('a voice that %s ends in a failure, not in a loader', async (_, answer, message) => {
  const { dispatch, getState, getFailures } = start();
  speak.mockImplementation(answer);
  dispatch(play('a', 'top', 'First'));
  await pass(20_000);
  expect(getFailures()).toEqual([message]);
  expect(getState()).toMatchObject({ isLoading: false, isPlaying: false, showPlayer: true });
});

test('a voice that the system cuts off ends in a failure', async () => {
  const { dispatch, getFailures } = start();
  dispatch(play('a', 'top', longText));
  await pass(2000);
  await speech.stop();
  await pass(longest);
  expect(getFailures()).toEqual(['Error: The voice was cut off']);
  expect(getSpoken()).toHaveLength(1);
});

test('announcements are made, but not over an article', async () => {
  const { dispatch, getState } = start();
  dispatch(speakText('3 found'));
  await pass(5000);
  expect(getState()).toMatchObject({ isLoading: false, text: '3 found', ttsStatus: 'finished' });

  dispatch(play('a', 'top', longText));
  await pass(2000);
  dispatch(speakText('2 found'));
  await pass(1000);
  expect(getSpoken()).not.toContain('2 found');
  expect(getState().isLoading).toBe(false);
});

test('nothing of a read-out comes back with the stored state', () => {
  const before = audibleReducer(undefined, play('a', 'top', 'First'));
  const restored = audibleReducer(before, { type: REHYDRATE, payload: { audible: before } });
  expect(restored).toEqual(audibleReducer(undefined, { type: '' }));
  // The stored slice takes the place of a state that is left as it was.
  const initial = audibleReducer(undefined, { type: '' });
  expect(audibleReducer(initial, { type: REHYDRATE })).not.toBe(initial);
});
