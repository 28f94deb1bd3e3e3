import { Parser } from 'htmlparser2';

import { keepPrices } from './keepPrices';
import { blockTags, isSilent } from './parseHtml';
import { hasMarkup } from './rememberTexts';

const ENDING = '...';

/**
 * The beginning of some HTML. What is shortened is its text: markup can be many times as long.
 * `shorten` puts three dots in place of the end.
 */
export function shortenHtml(html: string, shorten: (text: string) => string): string {
  // Text is never longer than its markup.
  const shortest = shorten(html);
  if (shortest === html || !hasMarkup(html)) return shortest;

  const source = keepPrices(html);
  let text = '';
  let last = ' ';
  /** Where each letter of the text ends in the source. */
  const ends: number[] = [];
  let silentDepth = 0;

  const write = (letters: string, getEnd: (index: number) => number) => {
    for (let index = 0; index < letters.length; index += 1) {
      const letter = letters[index]?.trim() || ' ';
      if (letter === ' ' && last === ' ') continue;
      last = letter;
      text += letter;
      ends.push(getEnd(index));
    }
  };
  const writeBlank = () => write(' ', () => parser.startIndex);
  const parser: Parser = new Parser({
    onopentag(name, attribs) {
      if (silentDepth > 0 || isSilent({ name, attribs })) silentDepth += 1;
      if (blockTags.has(name) || name === 'br') writeBlank();
    },
    onclosetag(name) {
      if (silentDepth > 0) silentDepth -= 1;
      if (blockTags.has(name)) writeBlank();
    },
    ontext(letters) {
      if (silentDepth > 0) return;
      const { startIndex, endIndex } = parser;
      // A character reference is longer than what it stands for, and stays whole.
      const isReference = endIndex - startIndex >= letters.length;
      write(letters, (index) => (isReference ? endIndex : startIndex + index) + 1);
    },
  });
  parser.end(source);

  const shortened = shorten(text);
  if (shortened === text) return html;
  return source.slice(0, ends[shortened.length - ENDING.length - 1]) + ENDING;
}
