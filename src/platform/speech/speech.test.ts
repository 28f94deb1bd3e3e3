import { speak, type SpeechOptions, stop } from 'expo-speech';
import { Platform } from 'react-native';

import { speech } from './speech';

type Engine = Required<Pick<SpeechOptions, 'onStart' | 'onDone' | 'onStopped'>> & {
  onBoundary: (event: { charIndex: number }) => void;
  onError: (error: Error) => void;
};

let engine: Engine;
jest.mock('expo-speech', () => ({ speak: jest.fn(), stop: jest.fn() }));

beforeEach(() => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.mocked(speak).mockImplementation((_text, options) => {
    engine = options as Engine;
  });
  // The engine reports that it has stopped.
  jest.mocked(stop).mockImplementation(async () => {
    engine.onStopped();
  });
});
afterEach(() => jest.restoreAllMocks());

test('an Android voice goes on with the word at which it was halted', async () => {
  const events: string[] = [];
  for (const event of ['start', 'finish', 'cancel'] as const) {
    speech.subscribe(event, () => events.push(event));
  }
  const begun = speech.speak('Oil and gas rose');
  engine.onStart();
  await begun;
  for (const [charIndex, rest] of [
    [4, 'and gas rose'],
    [8, 'rose'],
  ] as const) {
    engine.onBoundary({ charIndex });
    await speech.pause();
    await speech.resume();
    expect(jest.mocked(speak).mock.lastCall?.[0]).toBe(rest);
    engine.onStart();
  }
  engine.onDone();
  expect(events).toEqual(['start', 'finish']);

  await speech.stop();
  await speech.resume();
  expect(speak).toHaveBeenCalledTimes(3);
});

test('a voice that cannot read says so', async () => {
  const begun = speech.speak('Oil');
  engine.onError(new Error('No voice'));
  await expect(begun).rejects.toThrow('No voice');
});
