import type { SpeechEvent } from './speechEvents';

/** How long a voice takes for one character at its usual pace. */
const CHARACTER_TIME = 65;

/** Reads a text without a sound, for browsers that have no voice: only its events come. */
export function createSilentVoice(tell: (event: SpeechEvent) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let startedAt = 0;
  let left = 0;

  function run() {
    startedAt = Date.now();
    timer = setTimeout(() => {
      timer = undefined;
      left = 0;
      tell('finish');
    }, left);
  }

  function halt() {
    clearTimeout(timer);
    timer = undefined;
  }

  return {
    speak(text: string, pace: number) {
      halt();
      left = (text.length * CHARACTER_TIME) / pace;
      tell('start');
      run();
    },
    stop() {
      const wasSpeaking = left > 0;
      halt();
      left = 0;
      if (wasSpeaking) tell('cancel');
    },
    pause() {
      if (timer === undefined) return;
      halt();
      left = Math.max(left - (Date.now() - startedAt), 1);
    },
    resume() {
      if (timer === undefined && left > 0) run();
    },
  };
}
