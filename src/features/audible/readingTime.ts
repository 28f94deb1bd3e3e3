import type { PlaylistItem } from './slice';

const LONG_TEXT = 500;
/** Chinese and Japanese have no blanks between words: there each character counts. */
const WORD = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}]|\w+/u;

/** How long an entry is read, by its words, in whole seconds; none for one that is not there. */
export function getReadingTime(playlist: readonly PlaylistItem[], id: string): number {
  const text = playlist.find((item) => item.id === id)?.text;
  if (text === undefined) return 0;
  const wordTime = text.length > LONG_TEXT ? 450 : 500;
  return Math.floor((text.split(WORD).length * wordTime) / 1000);
}
