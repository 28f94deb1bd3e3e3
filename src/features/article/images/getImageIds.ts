import { DomUtils } from 'htmlparser2';

import { MEDIA_MIME_TYPES } from '@/records/articles/attachments';
import type { ArticleResponse } from '@/records/articles/types';
import { parseMarkup } from '@/utils/parseHtml';

const imageTags = ['img', 'image'];

/** The pictures in an article's HTML, each once and in their order. */
export function getImageIds(html: string): string[] {
  const images = DomUtils.findAll(
    ({ name }) => imageTags.includes(name),
    parseMarkup(html).children,
  );
  return [...new Set(images.flatMap(({ attribs }) => attribs.id || []))];
}

/** All pictures of an article: the one above its text, and those in it. */
export function getPictureIds({ Body = '', Properties }: ArticleResponse): string[] {
  const links = Properties?.LinkFragments ?? [];
  const isPicture = ({ LinkType }: (typeof links)[number]) =>
    LinkType === MEDIA_MIME_TYPES.thumbnail;
  const above = links.filter(isPicture).flatMap(({ Link }) => Link || []);
  return [...new Set([...above, ...getImageIds(Body)])];
}
