import { speak, type SpeechOptions, stop } from 'expo-speech';
import { Platform } from 'react-native';

import { speech } from './speech';

type Engine = Required<Pick<SpeechOptions, 'onStart' | 'onDone' | 'onStopped'>> & {
  onBoundary: (event: { charIndex: number }) => void;
  onError: (error: Error) => void;
};

let engine: Engine;
jest.mock('expo-speech', () => ({ speak: jest.fn(), stop: jest.fn() }));

/** What a phone does with the music of another app. */
const mockPhone = { isMusicLow: false, isFading: false, isSoundAllowed: true };

jest.mock('expo-audio', () => ({
  createAudioPlayer: () => ({
    play() {
      mockPhone.isMusicLow ||= mockPhone.isSoundAllowed;
    },
    remove() {},
    release() {},
  }),
  async setIsAudioActiveAsync(isActive: boolean) {
    mockPhone.isSoundAllowed = isActive;
    if (isActive) return;
    const { isFading } = mockPhone;
    mockPhone.isFading = false;
    if (!isFading) mockPhone.isMusicLow = false;
    await new Promise((resolve) => setTimeout(resolve, 200));
    if (isFading) throw new Error('Busy');
  },
}));

const systems = ['ios', 'android'] as const;

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(mockPhone, { isMusicLow: false, isFading: false, isSoundAllowed: true });
  jest.mocked(speak).mockImplementation((_text, options) => {
    engine = options as Engine;
    if (Platform.OS === 'ios') Object.assign(mockPhone, { isMusicLow: true, isFading: true });
  });
  // The engine reports that it has stopped.
  jest.mocked(stop).mockImplementation(async () => {
    engine.onStopped();
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each(systems)(
  'a voice goes on with the word at which it was halted, on %s',
  async (system) => {
    jest.replaceProperty(Platform, 'OS', system);
    const events: string[] = [];
    const subscriptions = (['start', 'finish', 'cancel'] as const).map((event) =>
      speech.subscribe(event, () => events.push(event)),
    );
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

    const { length } = jest.mocked(speak).mock.calls;
    await speech.stop();
    await speech.resume();
    expect(speak).toHaveBeenCalledTimes(length);
    for (const unsubscribe of subscriptions) unsubscribe();
  },
);

test('a voice that cannot read says so', async () => {
  const begun = speech.speak('Oil');
  engine.onError(new Error('No voice'));
  await expect(begun).rejects.toThrow('No voice');
});

test.each(systems)('the music is low while a voice reads, and no longer, on %s', async (system) => {
  jest.replaceProperty(Platform, 'OS', system);
  const steps: [step: string, run: () => unknown, isLow: boolean][] = [
    ['the first piece', () => void speech.speak('Oil'), true],
    ['the next piece', () => (engine.onDone(), void speech.speak('and gas')), true],
    ['a halt', speech.pause, false],
    ['the rest', speech.resume, true],
    ['the end', () => engine.onDone(), false],
    ['another text', () => void speech.speak('rose'), true],
    ['the close button', speech.stop, false],
  ];
  const seen = [];
  for (const [step, run] of steps) {
    await run();
    const before = mockPhone.isMusicLow;
    await jest.advanceTimersByTimeAsync(2000);
    // Between two pieces, too, it stays low.
    seen.push([step, before && mockPhone.isMusicLow]);
  }
  expect(seen).toEqual(steps.map(([step, , isLow]) => [step, isLow]));
});

test.each(systems)('a halt of a moment leaves no music low for good, on %s', async (system) => {
  jest.replaceProperty(Platform, 'OS', system);
  // The phone is at work on the volume when the voice goes on.
  for (const pause of [400, 900]) {
    void speech.speak('Oil and gas rose');
    await speech.pause();
    await jest.advanceTimersByTimeAsync(pause);
    await speech.resume();
    await jest.advanceTimersByTimeAsync(2000);
    const whileReading = mockPhone.isMusicLow;
    engine.onDone();
    await jest.advanceTimersByTimeAsync(2000);
    expect([whileReading, mockPhone.isMusicLow]).toEqual([true, false]);
  }
});
