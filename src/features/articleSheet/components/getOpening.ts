import { Parser } from 'htmlparser2';

import { keepPrices } from '@/utils/keepPrices';

/** The paragraphs with which an article begins, up to its first heading, table or picture. */
export function getOpening(html: string): string {
  const source = keepPrices(html);
  let depth = 0;
  let blockStart = 0;
  let end: number | undefined;

  // Stops the parser, because the rest can be long.
  const stopAt = (position: number) => {
    end ??= position;
    parser.pause();
  };
  const parser: Parser = new Parser({
    onopentag(name) {
      if (depth === 0) blockStart = parser.startIndex;
      if (name === 'img' || (depth === 0 && name !== 'p')) stopAt(blockStart);
      depth += 1;
    },
    onclosetag() {
      depth -= 1;
    },
    ontext(text) {
      if (depth === 0 && text.trim() !== '') stopAt(parser.startIndex);
    },
  });
  parser.end(source);
  return source.slice(0, end);
}
