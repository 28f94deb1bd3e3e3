import { getPlainText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { getFileKind } from '@/records/documents/fileFormats';

import type { ReportPage } from './types';

export const withoutRepeats = (texts: readonly string[] = []) => [...new Set(texts)];

export function sanitizeReport(item: NewsSearchItem) {
  const Commodity = withoutRepeats(item.Commodity);
  const Geography = withoutRepeats(item.Geography);
  return {
    ...item,
    Publication: withoutRepeats(item.Publication),
    Commodity,
    Geography,
    ParsedTags: withoutRepeats([...Geography, ...Commodity]),
    PublicationGrouping: item.PublicationGrouping?.map(({ Id, MimeType }) => ({
      Id,
      MimeType: getFileKind(MimeType) ?? MimeType,
    })),
    ReportTitle: item.ReportTitle && getPlainText(item.ReportTitle),
    Summary: item.Summary && getPlainText(item.Summary),
    ParsedMimeType: getFileKind(item.MimeType) ?? item.ParsedMimeType,
  };
}

/** A page of the search with its items as the cards and downloads of reports read them. */
export const sanitizeReportsData = (page: ReportPage<NewsSearchItem>): ReportPage => ({
  ...page,
  Items: page.Items.map(sanitizeReport),
});
