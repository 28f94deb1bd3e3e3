import { setAudioModeAsync } from 'expo-audio';
import { startActivityAsync } from 'expo-intent-launcher';
import {
  type Voice as EngineVoice,
  getAvailableVoicesAsync,
  pause,
  resume,
  speak,
  stop,
} from 'expo-speech';
import { Platform } from 'react-native';

import { createSpeechEvents } from './speechEvents';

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
  /** Index of the word that is being read. */
  position: number;
  isPaused: boolean;
  /** Settle the promise that `speak` has returned. */
  resolve: () => void;
  reject: (error: Error) => void;
};

/** Android cannot pause: it stops, and later goes on with the rest of the text. */
let current: Spoken | undefined;

const toVoice = ({ identifier, name, language }: EngineVoice): Voice => ({
  id: identifier,
  name,
  language,
  needsNetwork: identifier.endsWith('-network'),
});

function speakRest(spoken: Spoken) {
  const start = spoken.position;
  spoken.isPaused = false;
  speak(spoken.text.slice(start), {
    // The engine's usual pace is 1.
    rate: rate * 2,
    pitch,
    onStart: () => {
      if (start === 0) tell('start');
      spoken.resolve();
    },
    onBoundary: ({ charIndex }: { charIndex: number }) => {
      spoken.position = start + charIndex;
    },
    onDone: () => tell('finish'),
    onStopped: () => {
      if (spoken.isPaused) return;
      tell('cancel');
      spoken.resolve();
    },
    onError: (error) => {
      spoken.reject(error);
      tell('cancel');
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
  duckOthers: (): Promise<void> =>
    setAudioModeAsync({ interruptionMode: 'duckOthers', playsInSilentMode: true }),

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
  speak: (text: string): Promise<void> =>
    new Promise((resolve, reject) => {
      current = { text, position: 0, isPaused: false, resolve, reject };
      speakRest(current);
    }),

  async stop(): Promise<void> {
    if (current) current.isPaused = false;
    current = undefined;
    await stop();
  },

  async pause(): Promise<void> {
    if (Platform.OS !== 'android') return pause();
    if (current) current.isPaused = true;
    await stop();
  },

  async resume(): Promise<void> {
    if (Platform.OS !== 'android') return resume();
    if (current?.isPaused) speakRest(current);
  },
};
