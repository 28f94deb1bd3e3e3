import { createSilentVoice } from './silentVoice';
import type { Voice } from './speech';
import { createSpeechEvents } from './speechEvents';

/** Browsers load their voices late, and some have none. */
const VOICES_TIMEOUT = 500;

/** The web views of other apps may not have it. */
const synthesis: SpeechSynthesis | undefined = globalThis.speechSynthesis;

const { subscribe, tell } = createSpeechEvents();
const silentVoice = createSilentVoice(tell);

let rate = 0.5;
let pitch = 1;
let voices: Promise<SpeechSynthesisVoice[]> | undefined;

const loadVoices = () =>
  new Promise<SpeechSynthesisVoice[]>((resolve) => {
    const finish = () => resolve(synthesis?.getVoices() ?? []);
    if (!synthesis || synthesis.getVoices().length > 0) {
      finish();
      return;
    }
    synthesis.addEventListener('voiceschanged', finish, { once: true });
    setTimeout(finish, VOICES_TIMEOUT);
  });

const getBrowserVoices = () => (voices ??= loadVoices());

/** Reads texts aloud, one at a time. */
export const speech = {
  /** Calls the listener when a text starts, ends or is cut off; gives the unsubscribe function. */
  subscribe,

  /** For the texts spoken from now on; a rate of 0.5 is the voice's usual pace. */
  setDefaults(defaults: { rate: number; pitch: number }): void {
    ({ rate, pitch } = defaults);
  },

  /** Browsers mix the sounds of their pages themselves. */
  async duckOthers(): Promise<void> {},

  /** The voices of the device. */
  async getVoices(): Promise<Voice[]> {
    return (await getBrowserVoices()).map(({ voiceURI, name, lang, localService }) => ({
      id: voiceURI,
      name,
      language: lang,
      needsNetwork: !localService,
    }));
  },

  /** Asks the user to install a speech engine, if the system offers a choice. */
  async installEngine(): Promise<void> {},

  /**
   * Settles once the voice starts, or fails to; the events report the rest. Without a language, such
   * as "es-NI", the text counts as written in that of the interface.
   */
  async speak(text: string, language?: string): Promise<void> {
    // The engine's usual pace is 1.
    const pace = rate * 2;
    if ((await getBrowserVoices()).length === 0) {
      silentVoice.speak(text, pace);
      return;
    }
    await new Promise<void>((resolve, reject) => {
      const utterance = new SpeechSynthesisUtterance(text);
      Object.assign(utterance, { rate: pace, pitch, ...(language && { lang: language }) });
      utterance.addEventListener('start', () => {
        tell('start');
        resolve();
      });
      utterance.addEventListener('end', () => tell('finish'));
      utterance.addEventListener('error', ({ error }) => {
        tell('cancel');
        reject(new Error(`The voice cannot read: ${error}`));
      });
      synthesis?.speak(utterance);
    });
  },

  async stop(): Promise<void> {
    silentVoice.stop();
    synthesis?.cancel();
    // A voice that was paused would keep the next text waiting.
    synthesis?.resume();
  },

  async pause(): Promise<void> {
    silentVoice.pause();
    synthesis?.pause();
  },

  async resume(): Promise<void> {
    silentVoice.resume();
    synthesis?.resume();
  },
};
