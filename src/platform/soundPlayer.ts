import { type AudioPlayer, createAudioPlayer } from 'expo-audio';

let player: AudioPlayer | undefined;
const listeners = new Set<(isSuccess: boolean) => void>();

/** Plays one sound at a time. */
export const soundPlayer = {
  /** Plays the file or web address from its start. */
  play(uri: string): void {
    player?.remove();
    player = createAudioPlayer(uri);
    player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
      if (didJustFinish) [...listeners].forEach((listener) => listener(true));
    });
    player.play();
  },

  pause: (): void => player?.pause(),
  resume: (): void => player?.play(),

  stop(): void {
    player?.remove();
    player = undefined;
  },

  /** Calls the listener when a sound has played to its end; gives the unsubscribe function. */
  subscribeFinished(listener: (isSuccess: boolean) => void): () => void {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
