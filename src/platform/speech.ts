import {
  type Voice as EngineVoice,
  getAvailableVoicesAsync,
  pause,
  resume,
  speak,
  stop,
} from 'expo-speech';

export interface Voice {
  id: string;
  name: string;
  language: string;
  needsNetwork: boolean;
  isInstalled: boolean;
}

export type SpeechEvent = 'start' | 'finish' | 'cancel';

const listeners: Record<SpeechEvent, Set<() => void>> = {
  start: new Set(),
  finish: new Set(),
  cancel: new Set(),
};

const tell = (event: SpeechEvent) => [...listeners[event]].forEach((listener) => listener());

let rate = 0.5;
let pitch = 1;

const toVoice = ({ identifier, name, language }: EngineVoice): Voice => ({
  id: identifier,
  name,
  language,
  needsNetwork: /network/i.test(identifier),
  isInstalled: true,
});

/** Reads texts aloud. */
export const speech = {
  /** Calls the listener when a text starts, ends or is cut off; gives the unsubscribe function. */
  subscribe(event: SpeechEvent, listener: () => void): () => void {
    const own = () => listener();
    listeners[event].add(own);
    return () => {
      listeners[event].delete(own);
    };
  },

  /** Rate and pitch of the texts spoken from now on; a rate of 0.5 is the voice's usual pace. */
  setDefaults(defaults: { rate: number; pitch: number }): void {
    ({ rate, pitch } = defaults);
  },

  /** The voices of the engine; rejects where the device has no engine. */
  getVoices: async (): Promise<Voice[]> => (await getAvailableVoicesAsync()).map(toVoice),

  /** Starts to speak; settles at once, the events tell the rest. */
  async speak(text: string): Promise<void> {
    speak(text, {
      rate: rate * 2,
      pitch,
      onStart: () => tell('start'),
      onDone: () => tell('finish'),
      onStopped: () => tell('cancel'),
    });
  },

  stop: (): Promise<void> => stop(),
  pause: (): Promise<void> => pause(),
  resume: (): Promise<void> => resume(),
};
