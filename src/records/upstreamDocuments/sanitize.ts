import type { NewsSearchItem } from '@/records/articles/types';
import { getFileEncoding } from '@/records/documents/fileFormats';
import { toDatedFileName } from '@/records/documents/fileNames';
import { withoutRepeats } from '@/records/reports/sanitize';
import type { ReportPage } from '@/records/reports/types';

import type { UpstreamDocumentRecord } from './types';

export const upstreamDocumentsFacets = {
  geography: 'Geography',
  documentType: 'Document Type',
  subDocumentType: 'Document Sub-type',
} as const;

const UNKNOWN_TYPE = 'application/octet-stream';

function sanitizeDocument(item: NewsSearchItem): UpstreamDocumentRecord {
  const { Id, DocumentType, SubDocumentType, PublicationDate = [] } = item;
  const Geography = withoutRepeats(item.Geography);
  const extension = Object.entries(getFileEncoding).find(([, type]) => type === item.MimeType)?.[0];
  return {
    ...item,
    Geography,
    Commodity: withoutRepeats(item.Commodity),
    PublicationDate: [PublicationDate].flat(),
    ParsedTags: [...Geography, DocumentType, SubDocumentType].flatMap((tag) => tag || []),
    ParsedMimeType: extension,
    PublicationGrouping: [{ Id, MimeType: extension ?? (item.MimeType || UNKNOWN_TYPE) }],
  };
}

/** A page of the search with its items as the cards of upstream documents read them. */
export const sanitizeUpstreamDocumentsData = (
  page: ReportPage<NewsSearchItem>,
): ReportPage<UpstreamDocumentRecord> => ({ ...page, Items: page.Items.map(sanitizeDocument) });

/** The name of a document's file, without the extension, wherever it is saved or shared. */
export const formatUpstreamDocumentsName = ({
  WellIdentifier,
  PublicationDate: [date],
  UpdatedDate,
}: Pick<UpstreamDocumentRecord, 'WellIdentifier' | 'PublicationDate' | 'UpdatedDate'>) =>
  WellIdentifier ? toDatedFileName(WellIdentifier, date || UpdatedDate) : '';
