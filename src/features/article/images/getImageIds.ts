import { DomUtils, parseDocument } from 'htmlparser2';

const imageTags = ['img', 'image'];

/** The pictures in an article's HTML, each once and in their order. */
export function getImageIds(html: string): string[] {
  const images = DomUtils.findAll(
    ({ name }) => imageTags.includes(name),
    parseDocument(html).children,
  );
  return [...new Set(images.flatMap(({ attribs }) => attribs.id || []))];
}
