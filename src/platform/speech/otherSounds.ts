import {
  type AudioPlayer,
  createAudioPlayer,
  setAudioModeAsync,
  setIsAudioActiveAsync,
} from 'expo-audio';
import { Platform } from 'react-native';

/** Between two pieces of a text, the voice is silent for less than this. */
const SILENCE = 300;
/** iOS refuses to give the volume back while the voice still fades away. */
const MAX_TRIES = 10;

let areLowered = false;
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Android makes other apps quieter only while an audio player of this app is playing. The voice does
 * not count as one, so a silent sound is played with it.
 */
let silence: AudioPlayer | undefined;

function playSilence() {
  if (!silence) {
    silence = createAudioPlayer(require('@/../assets/sounds/silence.wav'));
    silence.loop = true;
  }
  silence.play();
}

function endSilence() {
  // A player that is only released would take the other apps' volume again when the user returns.
  silence?.remove();
  silence?.release();
  silence = undefined;
}

async function giveBack() {
  areLowered = false;
  endSilence();
  const changes = [setIsAudioActiveAsync(false)];
  // Until then Android would refuse every further sound.
  if (Platform.OS === 'android') changes.push(setIsAudioActiveAsync(true));
  await Promise.all(changes);
}

function giveBackSoon(tries = MAX_TRIES) {
  clearTimeout(timer);
  timer = setTimeout(() => {
    // By the time of a refusal, the voice may have gone on.
    giveBack().catch(() => !areLowered && tries > 1 && giveBackSoon(tries - 1));
  }, SILENCE);
}

/** The sounds of other apps, which are quieter while a text is read. */
export const otherSounds = {
  prepare: (): Promise<void> =>
    setAudioModeAsync({ interruptionMode: 'duckOthers', playsInSilentMode: true }),

  /** Call it whenever the voice begins. */
  lower(): void {
    clearTimeout(timer);
    areLowered = true;
    // iOS lowers them by itself, but does not give their volume back.
    if (Platform.OS === 'android') playSilence();
  },

  /** Call it whenever the voice ends. They stay low if it goes on at once. */
  restore(): void {
    if (areLowered) giveBackSoon();
  },
};
