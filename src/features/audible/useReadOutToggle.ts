import { useStore } from 'react-redux';

import { type AudibleRoot, audible } from './selectors';
import { close, type PlaylistItem, resume } from './slice';
import { useAudioPlayer } from './useAudioPlayer';

/** What a press on the read-out button of an entry does. */
export function useReadOutToggle(screen: string) {
  const { dispatch, getState } = useStore<AudibleRoot>();
  const { play } = useAudioPlayer();

  return (id: string, playlist: readonly PlaylistItem[]) => {
    const { currentPlayingId, isPlaying, showPlayer, ttsStatus } = audible(getState());
    const isCurrent = currentPlayingId === id;
    if (isPlaying && isCurrent) {
      dispatch(close());
    } else if (showPlayer && isCurrent && ttsStatus === 'started') {
      // A text that was halted is still under way for the engine; one that has ended starts anew.
      dispatch(resume());
    } else {
      dispatch(close());
      // The player of what was read before goes first.
      setTimeout(() => play(id, screen, playlist), 0);
    }
  };
}
