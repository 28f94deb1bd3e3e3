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

/** Parts of MIME types and the kind of file that they stand for; the first match counts. */
const fileKinds = [
  ['pdf', 'pdf'],
  ['application/vnd.ms-excel', 'xls'],
  ['vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'xlsx'],
  ['text/plain', 'text'],
] as const;

function getMimeType({ LinkMimeType = '', LinkType = '' }: LinkFragment) {
  const kind = fileKinds.find(([part]) => LinkMimeType.includes(part))?.[1];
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
