import { useDispatch, useSelector } from 'react-redux';

import { currentPlayingId } from './selectors';
import { next, play, type PlaylistItem, previous } from './slice';

type Playlist = readonly PlaylistItem[];

/** Reads the entries of a playlist aloud. Ids that are not in it are ignored. */
export function useAudioPlayer() {
  const dispatch = useDispatch();
  // Taken from the last render, because the player is closed before it goes on.
  const currentId = useSelector(currentPlayingId);
  const findCurrent = (playlist: Playlist) => playlist.findIndex(({ id }) => id === currentId);

  return {
    play(id: string, screen: string, playlist: Playlist) {
      const entry = playlist.find((item) => item.id === id);
      if (entry) dispatch(play(id, screen, entry.text, entry.language));
    },
    next(playlist: Playlist) {
      const entry = playlist[findCurrent(playlist) + 1];
      if (entry) dispatch(next(entry.id, entry.text, entry.language));
    },
    previous(playlist: Playlist) {
      const entry = playlist[findCurrent(playlist) - 1];
      if (entry) dispatch(previous(entry.id, entry.text, entry.language));
    },
  };
}
