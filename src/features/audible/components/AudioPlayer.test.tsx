import { act, fireEvent, screen } from '@testing-library/react-native';
import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { AppState, type AppStateStatus } from 'react-native';

import { renderComponent } from '@/testing/renderComponent';

import { getReadingTime } from '../readingTime';
import {
  audibleReducer,
  close,
  next,
  pause,
  play,
  resume,
  setScreen,
  speakTextCompleted,
  speakTextFail,
  speakTextStarted,
} from '../slice';
import { AudioPlayer } from './AudioPlayer';

jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: jest.fn(async () => {}),
  deactivateKeepAwake: jest.fn(async () => {}),
}));

const playlist = [
  { id: 'a', text: 'one two three four five six seven eight nine' },
  { id: 'b', text: 'ten' },
];
const words = (count: number) => Array.from({ length: count }, () => 'word').join(' ');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function start() {
  const turned: string[] = [];
  const { store, actions } = renderComponent(
    <AudioPlayer
      onNext={(id) => turned.push(`after ${id}`)}
      onPrevious={(id) => turned.push(`before ${id}`)}
      playlist={playlist}
      screen="top"
    />,
    { reducers: { audible: audibleReducer } },
  );
  act(() => {
    store.dispatch(play('a', 'top', ''));
    store.dispatch(speakTextStarted());
  });
  actions.length = 0;
  return { store, turned, getTypes: () => actions.map(({ type }) => type) };
}

const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
const press = (label: string) => fireEvent.press(screen.getByRole('button', { name: label }));
const getTimes = () =>
  ['audio-elapsed', 'audio-duration'].map((id) => screen.getByTestId(id).props.children);

test.each([
  ['a short text', words(100), 50],
  ['a long text', words(1000), 450],
  ['a Chinese text', '原油价格上涨。'.repeat(20), 60],
  ['no text', undefined, 0],
])('%s takes its time', (_, text, seconds) => {
  expect(getReadingTime(text === undefined ? [] : [{ id: 'a', text }], 'a')).toBe(seconds);
});

test('the time runs while the voice reads, which can go on for longer', () => {
  const { store, getTypes } = start();
  expect(getTimes()).toEqual(['0:00', '/ 0:05']);
  wait(3);
  expect(getTimes()).toEqual(['0:03', '/ 0:05']);
  wait(10);
  expect(getTimes()).toEqual(['0:05', '/ 0:05']);
  expect(screen.getByRole('button', { name: 'pause' })).toBeTruthy();

  act(() => {
    store.dispatch(speakTextCompleted());
  });
  press('play');
  expect(getTimes()).toEqual(['0:00', '/ 0:05']);
  expect(getTypes().at(-1)).toBe(play.type);
});

test('a halt keeps the time that has passed', () => {
  const { getTypes } = start();
  press('pause');
  wait(5);
  expect(getTimes()[0]).toBe('0:00');
  press('play');
  wait(2);
  press('pause');
  wait(5);
  expect(getTimes()[0]).toBe('0:02');
  press('play');
  wait(1);
  expect(getTimes()[0]).toBe('0:03');
  expect(getTypes()).toEqual([pause.type, resume.type, pause.type, resume.type]);
});

test('after leaving the app, the user hears the rest on return, unless the voice was paused', () => {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: () => {} };
  });
  AppState.currentState = 'active';
  const { getTypes } = start();
  wait(2);
  const leaveAndReturn = () => {
    for (const state of ['background', 'active'] as const) {
      act(() => listeners.forEach((listener) => listener(state)));
    }
  };
  leaveAndReturn();
  expect(getTypes()).toEqual([pause.type, resume.type]);
  press('pause');
  leaveAndReturn();
  expect(getTypes().slice(2)).toEqual([pause.type]);
});

test.each([
  ['is paused', pause()],
  ['has ended', speakTextCompleted()],
  ['has failed', speakTextFail(new Error('No voice'))],
  ['is closed', close()],
])('the screen stays on until the voice %s', (_, end) => {
  const isOn = () => {
    const [on, off] = [activateKeepAwakeAsync, deactivateKeepAwake].map((turn) =>
      jest.mocked(turn).mock.calls.flat(),
    );
    return on.some((tag) => !off.includes(tag));
  };
  expect(isOn()).toBe(false);
  const { store } = start();
  expect(isOn()).toBe(true);
  act(() => {
    store.dispatch(end);
  });
  expect(isOn()).toBe(false);
});

test('after a failure the entry is read anew', () => {
  const { store, getTypes } = start();
  wait(2);
  act(() => {
    store.dispatch(speakTextFail(new Error('No voice')));
  });
  wait(2);
  expect(getTimes()[0]).toBe('0:02');
  press('play');
  expect(getTimes()[0]).toBe('0:00');
  expect(getTypes()).toEqual([speakTextFail.type, play.type]);
});

test('the buttons go on to the entries beside the current one', () => {
  const { store, turned, getTypes } = start();
  wait(2);
  press('next');
  expect(getTypes()).toEqual([close.type, next.type]);
  expect(store.getState().audible.currentPlayingId).toBe('b');
  // The player stays, with the times of the next entry.
  expect(getTimes()).toEqual(['0:00', '/ 0:01']);
  press('previous');
  expect(store.getState().audible.currentPlayingId).toBe('a');
  expect(turned).toEqual(['after a', 'before b']);

  press('close');
  expect(screen.queryByTestId('audio-player')).toBeNull();
});

test('a read-out that another screen takes over is closed', () => {
  const { store, getTypes } = start();
  act(() => {
    store.dispatch(setScreen({ screen: 'News' }));
  });
  expect(getTypes()).toEqual([setScreen.type, close.type]);
});
