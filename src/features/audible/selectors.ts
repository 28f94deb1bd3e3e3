import type { RootWith } from '@/store/slices';

export type AudibleRoot = RootWith<'audible'>;

export const audible = (state: AudibleRoot) => state.audible;
export const speechRate = (state: AudibleRoot) => state.audible.speechRate;
export const speechPitch = (state: AudibleRoot) => state.audible.speechPitch;
export const ttsStatus = (state: AudibleRoot) => state.audible.ttsStatus;
export const currentPlayingId = (state: AudibleRoot) => state.audible.currentPlayingId;
export const screen = (state: AudibleRoot) => state.audible.screen;
export const isPlaying = (state: AudibleRoot) => state.audible.isPlaying;
export const showPlayer = (state: AudibleRoot) => state.audible.showPlayer;

/**
 * The player stays open between two entries: the next one is chosen by then, but not yet prepared.
 */
export const isPlayerOpen = (state: AudibleRoot) =>
  showPlayer(state) || currentPlayingId(state) !== '';
