import type { AnyNode, Document, Element } from 'domhandler';
import { DomUtils, parseDocument } from 'htmlparser2';

import { keepPrices } from './keepPrices';
import { hasMarkup, rememberTexts } from './rememberTexts';
import { isFigure, tellTable } from './tellTable';
import { addRun, type TextRun } from './textRuns';
import { writeDigits } from './writeDigits';

/**
 * A piece of text that stands by itself: a paragraph, an entry of a list or a row of a table. In a
 * row, two blanks end a cell.
 */
export type TextBlock = { runs: readonly TextRun[]; isListItem: boolean };

export const blockTags: ReadonlySet<string> = new Set(
  (
    'address article aside blockquote caption center dd div dl dt figcaption figure footer h1 h2 ' +
    'h3 h4 h5 h6 header hr li ol p pre section table td text th tr ul'
  ).split(' '),
);
/** Tags whose content is not text for the reader. */
const silentTags: ReadonlySet<string> = new Set(
  'script style title template iframe noscript video audio'.split(' '),
);

/** What word processors and newsletter tools write as a style in place of a tag. */
function getStyleTags({ style = '' }: Readonly<Record<string, string>>): string[] {
  if (!style) return [];
  const [, place] = /vertical-align:\s*(sub|sup)/i.exec(style) ?? [];
  return [
    ...(/(?:^|[;\s])font-weight:\s*(?:bold|[6-9]00)/i.test(style) ? ['b'] : []),
    ...(/text-decoration[^;]*line-through/i.test(style) ? ['s'] : []),
    ...(place ? [place.toLowerCase()] : []),
  ];
}

/** Whether an element holds no text for the reader, as scripts, hidden cells and sorting keys. */
export const isSilent = ({ name, attribs }: Pick<Element, 'name' | 'attribs'>): boolean =>
  silentTags.has(name) || /display:\s*none/i.test(attribs.style ?? '');

const isPreformatted = ({ tags }: TextRun) => tags.includes('pre');

/** Takes the blanks off both ends of a block, but not those that indent a line of figures. */
function trim(runs: readonly TextRun[]): TextRun[] {
  const trimmed = runs.map((run) => ({ ...run }));
  for (let first = trimmed[0]; first; first = trimmed[0]) {
    first.text = isPreformatted(first) ? first.text.replace(/^\s*\n/, '') : first.text.trimStart();
    if (first.text !== '') break;
    trimmed.shift();
  }
  for (let last = trimmed.at(-1); last; last = trimmed.at(-1)) {
    last.text = last.text.trimEnd();
    if (last.text !== '') break;
    trimmed.pop();
  }
  return trimmed;
}

type Surroundings = {
  tags: readonly string[];
  link?: string;
  /** The rows of the table around that are told with their headings. */
  told?: ReturnType<typeof tellTable>;
};

function readBlocks(nodes: readonly AnyNode[], around: Surroundings): TextBlock[] {
  const blocks: TextBlock[] = [];
  let runs: TextRun[] = [];

  const endBlock = () => {
    const trimmed = trim(runs);
    if (trimmed.length > 0) blocks.push({ runs: trimmed, isListItem: false });
    runs = [];
  };

  const write = (data: string, { tags, link }: Surroundings) => {
    const isLaidOut = tags.includes('pre');
    const blanks = isLaidOut
      ? data.replace(/\r\n?/g, '\n')
      : data.replace(/\u200b/g, '').replace(/\s+/g, ' ');
    const text = writeDigits(blanks, tags);
    if (isLaidOut) runs.push({ text, tags, link });
    else addRun(runs, { text, tags, link });
  };

  const read = (children: readonly AnyNode[], inside: Surroundings) => {
    for (const node of children) {
      if (node.type === 'text') {
        write(node.data, inside);
      } else if ('name' in node && 'children' in node && !isSilent(node)) {
        const { name, attribs } = node;
        const tags = [...inside.tags, name, ...getStyleTags(attribs)];
        const link = name === 'a' ? attribs.href : inside.link;
        const isTable =
          name === 'table' && DomUtils.getElementsByTagName('table', node.children).length === 0;
        const told = isTable ? tellTable(node, tags, readCells({ tags, link })) : inside.told;
        const own = { tags, link, told };
        const isBlock = blockTags.has(name);
        if (name === 'br') runs.push({ text: '\n', tags: inside.tags });
        if (isBlock) endBlock();
        const start = blocks.length;
        const row = told?.get(node);
        if (row) blocks.push(...(row.length > 0 ? [{ runs: row, isListItem: false }] : []));
        else read(node.children, own);
        if (isBlock) endBlock();
        // The text of an entry may stand in several paragraphs.
        const entry = name === 'li' ? blocks[start] : undefined;
        if (entry) entry.isListItem = true;
      }
    }
  };

  read(nodes, around);
  endBlock();
  return blocks;
}

/** What a cell holds, on one line. */
function joinLines(blocks: readonly TextBlock[]): TextRun[] {
  const line: TextRun[] = [];
  for (const { runs, isListItem } of blocks) {
    const end = line.at(-1)?.text;
    const isApart = isListItem && !/[,.:;!?，。：；]$/.test(end ?? '');
    if (end) addRun(line, { text: isApart ? '; ' : ' ', tags: [] });
    for (const run of runs) addRun(line, { ...run, text: run.text.replace(/\s+/g, ' ') });
  }
  return line;
}

/** A cell can claim any number of places. */
const readSpan = (places = '') => Math.min(Math.max(Number.parseInt(places, 10) || 1, 1), 200);

const readCells = (around: Surroundings) => (row: Element) =>
  DomUtils.getElementsByTagName((name) => name === 'td' || name === 'th', row.children, false)
    .filter((cell) => !isSilent(cell) && !isSilent(row))
    .map(({ name, attribs, children }) => {
      const tags = [...around.tags, name, ...getStyleTags(attribs)];
      const blocks = readBlocks(children, { ...around, tags });
      const runs = joinLines(blocks);
      const isBold = runs.every(
        ({ text, tags: own }) => own.includes('b') || own.includes('strong') || text === ' ',
      );
      return {
        runs,
        isMarked: name === 'th',
        isBold: isBold && !isFigure(runs),
        isLong: blocks.length > 1,
        colSpan: readSpan(attribs.colspan),
        rowSpan: readSpan(attribs.rowspan),
      };
    });

/** A text without markup, on one line. */
export const joinWords = (text: string): string => text.replace(/\s+/g, ' ').trim();

/** The tree of some HTML of the service. */
export const parseMarkup = (html: string): Document => parseDocument(keepPrices(html));

const parse = rememberTexts((html) => readBlocks(parseMarkup(html).children, { tags: [] }));

/**
 * The text of some HTML. Nothing in it is executed or loaded. Text without markup needs no parser,
 * which is faster.
 */
export function parseHtml(html: string): readonly TextBlock[] {
  if (hasMarkup(html)) return parse(html);
  const text = joinWords(html);
  return text ? [{ runs: [{ text, tags: [] }], isListItem: false }] : [];
}
