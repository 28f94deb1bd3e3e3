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

export interface Voice {
  id: string;
  name: string;
  language: string;
  needsNetwork: boolean;
}

/** "finish": the text was read to its end; "cancel": it was cut off. */
export type SpeechEvent = 'start' | 'finish' | 'cancel';

const { subscribe, tell } = createSpeechEvents();

let rate = 0.5;
let pitch = 1;

/** Android cannot pause: it stops, and later goes on with the rest of the text. */
let current = { text: '', position: 0, isPaused: false };

const toVoice = ({ identifier, name, language }: EngineVoice): Voice => ({
  id: identifier,
  name,
  language,
  needsNetwork: identifier.endsWith('-network'),
});

function speakFrom(start: number) {
  const spoken = { text: current.text, position: start, isPaused: false };
  current = spoken;
  speak(spoken.text.slice(start), {
    // The engine's usual pace is 1.
    rate: rate * 2,
    pitch,
    onStart: () => {
      if (start === 0) tell('start');
    },
    onBoundary: ({ charIndex }: { charIndex: number }) => {
      spoken.position = start + charIndex;
    },
    onDone: () => tell('finish'),
    onStopped: () => {
      if (!spoken.isPaused) tell('cancel');
    },
    onError: () => tell('cancel'),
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

  getVoices: async (): Promise<Voice[]> => (await getAvailableVoicesAsync()).map(toVoice),

  /** Asks the user to install a voice, where the system lets him choose. */
  async installVoices(): Promise<void> {
    if (Platform.OS !== 'android') return;
    await startActivityAsync('android.speech.tts.engine.INSTALL_TTS_DATA');
  },

  /** Starts to read; the events tell how it goes on. */
  async speak(text: string): Promise<void> {
    current = { text, position: 0, isPaused: false };
    speakFrom(0);
  },

  async stop(): Promise<void> {
    await stop();
  },

  async pause(): Promise<void> {
    if (Platform.OS !== 'android') return pause();
    current.isPaused = true;
    await stop();
  },

  async resume(): Promise<void> {
    if (Platform.OS !== 'android') return resume();
    if (current.isPaused) speakFrom(current.position);
  },
};
