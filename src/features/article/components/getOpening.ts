import { DomUtils, parseDocument } from 'htmlparser2';

/** The paragraphs with which an article begins, up to its first heading, table or picture. */
export function getOpening(html: string): string {
  const nodes = parseDocument(html).children.filter(
    (node) => node.type !== 'text' || node.data.trim() !== '',
  );
  const end = nodes.findIndex(
    (node) =>
      !('name' in node) ||
      node.name !== 'p' ||
      DomUtils.findOne(({ name }) => name === 'img', [node]) !== null,
  );
  return nodes
    .slice(0, end === -1 ? undefined : end)
    .map((node) => DomUtils.getOuterHTML(node))
    .join('');
}
