import { type AnyNode, Text } from 'domhandler';
import { parseDocument } from 'htmlparser2';

/** A run of text inside the same tags. */
export type TextRun = { text: string; tags: readonly string[]; link?: string };

/** A piece of text that stands by itself, or one entry of a list. */
export type TextBlock = { runs: TextRun[]; isListItem: boolean };

const blockTags = new Set(
  'address article blockquote dd div dl dt figure h1 h2 h3 h4 h5 h6 li ol p pre section table tr ul'.split(
    ' ',
  ),
);
/** Tags whose content is not text for the reader. */
const silentTags = new Set(['script', 'style', 'title', 'template', 'iframe', 'noscript']);

const hasText = ({ runs }: TextBlock) => runs.some(({ text }) => text.trim() !== '');

/** Takes the blanks off both ends of a block. */
function trim(block: TextBlock): TextBlock {
  const runs = block.runs.map((run) => ({ ...run }));
  while (runs[0] && runs[0].text.trim() === '') runs.shift();
  while (runs.at(-1)?.text.trim() === '') runs.pop();
  const [first, last] = [runs[0], runs.at(-1)];
  if (first) first.text = first.text.trimStart();
  if (last) last.text = last.text.trimEnd();
  return { ...block, runs };
}

/** The text of some HTML. Nothing in it is executed or loaded. */
export function parseHtml(html: string): TextBlock[] {
  const blocks: TextBlock[] = [];
  let block: TextBlock = { runs: [], isListItem: false };

  const startBlock = (isListItem: boolean) => {
    if (hasText(block)) blocks.push(trim(block));
    block = { runs: [], isListItem };
  };

  const read = (nodes: readonly AnyNode[], tags: readonly string[], link?: string) => {
    for (const node of nodes) {
      if (node.type === 'text') {
        const text = node.data.replace(/\s+/g, ' ');
        // There may have been a picture between the two blanks.
        const isAfterBlank = /\s$/.test(block.runs.at(-1)?.text ?? '');
        block.runs.push({ text: isAfterBlank ? text.trimStart() : text, tags, link });
      } else if ('name' in node && 'children' in node && !silentTags.has(node.name)) {
        const { name, attribs, children } = node;
        const isBlock = blockTags.has(name);
        if (name === 'br') block.runs.push({ text: '\n', tags });
        if (isBlock) startBlock(name === 'li');
        read(children, [...tags, name], name === 'a' ? attribs.href : link);
        if (isBlock) startBlock(false);
      }
    }
  };

  // Plain text needs no parser. That is faster, and lists draw many of these texts while they
  // scroll.
  read(/[<&]/.test(html) ? parseDocument(html).children : [new Text(html)], []);
  startBlock(false);
  return blocks;
}
