import { useStore } from 'react-redux';

import { type AudibleRoot, audible } from './selectors';
import { close, type PlaylistItem, resume } from './slice';
import { useAudioPlayer } from './useAudioPlayer';

/** Returns the press handler of an entry's read-out button. */
export function useReadOutToggle(screen: string) {
  const { dispatch, getState } = useStore<AudibleRoot>();
  const { play } = useAudioPlayer();

  return (id: string, playlist: readonly PlaylistItem[]) => {
    const { currentPlayingId, isPlaying, showPlayer, ttsStatus } = audible(getState());
    const isCurrent = currentPlayingId === id;
    if (isPlaying && isCurrent) {
      dispatch(close());
    } else if (showPlayer && isCurrent && ttsStatus === 'started') {
      // A paused text is resumed; one that has ended is started again.
      dispatch(resume());
    } else {
      dispatch(close());
      // The player of the last text must close first.
      setTimeout(() => play(id, screen, playlist), 0);
    }
  };
}
