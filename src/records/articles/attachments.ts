import { getFileKind } from '@/records/documents/fileFormats';

import type { LinkFragment, NewsSearchItem, NewsSearchPage } from './types';

export const MEDIA_MIME_TYPES = {
  thumbnail: 'Thumbnail',
  video: 'Video',
  podcast: 'Podcast',
} as const;

export const videoPodcastMimeType: readonly string[] = [
  MEDIA_MIME_TYPES.video,
  MEDIA_MIME_TYPES.podcast,
];

/** Media is played or shown, never downloaded as an attachment. */
export const ignoredAttachmentMimeType: readonly string[] = Object.values(MEDIA_MIME_TYPES);

/** Whether the link is a document to read along with its article. */
export const isDocument = (link: Pick<LinkFragment, 'MimeType'> | undefined) =>
  Boolean(link?.MimeType) && !ignoredAttachmentMimeType.includes(link?.MimeType ?? '');

function getMimeType({ LinkMimeType, LinkType = '' }: LinkFragment) {
  const kind = getFileKind(LinkMimeType);
  return kind ?? (ignoredAttachmentMimeType.includes(LinkType) ? LinkType : undefined);
}

/** Completes the links of an item as its cards show them; links of other kinds are left out. */
export function updateMimeType(item: NewsSearchItem): NewsSearchItem {
  if (!item.LinkFragment?.length) return item;
  const links = item.LinkFragment.flatMap((link) => {
    const MimeType = getMimeType(link);
    return MimeType ? [{ ...link, Id: link.Link, ReportName: link.LinkDescription, MimeType }] : [];
  });
  return { ...item, LinkFragment: links };
}

export const completeLinks = (page: NewsSearchPage): NewsSearchPage => ({
  ...page,
  Items: page.Items.map(updateMimeType),
});
