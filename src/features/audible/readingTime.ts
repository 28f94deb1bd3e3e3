import type { PlaylistItem } from './slice';

const LONG_TEXT = 500;

/** How long an entry is read, by its words, in whole seconds; none for one that is not there. */
export function getReadingTime(playlist: readonly PlaylistItem[], id: string): number {
  const text = playlist.find((item) => item.id === id)?.text;
  if (text === undefined) return 0;
  const wordTime = text.length > LONG_TEXT ? 450 : 500;
  return Math.floor((text.split(/\w+/).length * wordTime) / 1000);
}
