import { startActivityAsync } from 'expo-intent-launcher';
import { type Voice as EngineVoice, getAvailableVoicesAsync, speak, stop } from 'expo-speech';
import { Platform } from 'react-native';

import { otherSounds } from './otherSounds';
import { createSpeechEvents, type SpeechEvent } from './speechEvents';

export type Voice = {
  id: string;
  name: string;
  language: string;
  needsNetwork: boolean;
};

/** An Android device without a speech engine never answers. */
const ENGINE_TIMEOUT = 10_000;

const { subscribe, tell } = createSpeechEvents();

let rate = 0.5;
let pitch = 1;

type Spoken = {
  text: string;
  /** Such as "es"; without it the device's own voice reads. */
  language?: string;
  /** Index of the word that is being read. */
  position: number;
  /** Marks the part that is being read; undefined while the text is halted. */
  part?: symbol;
  /** Settle the promise that `speak` has returned. */
  resolve: () => void;
  reject: (error: Error) => void;
};

/**
 * A halted text is stopped, and later goes on with its rest: Android cannot pause a voice, and iOS
 * can give other apps their volume back only when there is none.
 */
let current: Spoken | undefined;

const toVoice = ({ identifier, name, language }: EngineVoice): Voice => ({
  id: identifier,
  name,
  language,
  needsNetwork: identifier.endsWith('-network'),
});

function end(spoken: Spoken, event: SpeechEvent) {
  if (current === spoken) {
    current = undefined;
    otherSounds.restore();
  }
  tell(event);
}

function speakRest(spoken: Spoken) {
  const start = spoken.position;
  const part = Symbol(start);
  spoken.part = part;
  otherSounds.lower();
  speak(spoken.text.slice(start), {
    // The engine's usual pace is 1.
    rate: rate * 2,
    pitch,
    language: spoken.language,
    onStart: () => {
      if (start === 0) tell('start');
      spoken.resolve();
    },
    onBoundary: ({ charIndex }: { charIndex: number }) => {
      if (spoken.part === part) spoken.position = start + charIndex;
    },
    onDone: () => end(spoken, 'finish'),
    onStopped: () => {
      if (spoken.part !== part) return;
      end(spoken, 'cancel');
      spoken.resolve();
    },
    onError: (error) => {
      spoken.reject(error);
      end(spoken, 'cancel');
    },
  });
}

/** Reads texts aloud, one at a time. */
export const speech = {
  /** Calls the listener when a text starts, ends or is cut off; gives the unsubscribe function. */
  subscribe,

  /** For the texts spoken from now on; a rate of 0.5 is the voice's usual pace. */
  setDefaults(defaults: { rate: number; pitch: number }): void {
    ({ rate, pitch } = defaults);
  },

  /** Makes the sounds of other apps quieter while a text is read. */
  duckOthers: otherSounds.prepare,

  /** The voices of the device; fails where it has no speech engine. */
  async getVoices(): Promise<Voice[]> {
    const voices = await Promise.race([
      getAvailableVoicesAsync(),
      new Promise<never>((_resolve, reject) => {
        setTimeout(() => reject(new Error('There is no speech engine')), ENGINE_TIMEOUT);
      }),
    ]);
    return voices.map(toVoice);
  },

  /** Asks the user to install a speech engine, where the system lets them choose one. */
  async installEngine(): Promise<void> {
    if (Platform.OS !== 'android') return;
    await startActivityAsync('android.speech.tts.engine.INSTALL_TTS_DATA');
  },

  /** Settles once the voice starts, or fails to; the events report the rest. */
  speak: (text: string, language?: string): Promise<void> =>
    new Promise((resolve, reject) => {
      current = { text, language, position: 0, resolve, reject };
      speakRest(current);
    }),

  async stop(): Promise<void> {
    current = undefined;
    otherSounds.restore();
    await stop();
  },

  async pause(): Promise<void> {
    if (current) current.part = undefined;
    otherSounds.restore();
    await stop();
  },

  async resume(): Promise<void> {
    if (current && !current.part) speakRest(current);
  },
};
