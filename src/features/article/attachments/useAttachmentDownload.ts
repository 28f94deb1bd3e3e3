import { useState } from 'react';

import { useDownloadDocument } from '@/features/documents/useDownloadDocument';
import { toFileName } from '@/records/documents/fileNames';
import { trackDocumentDownload, trackDocumentDownloadError } from '@/services/usage/downloadEvents';

import type { ArticleViewModel } from '../types';

const NONE = -1;

/** The file name for an attachment without a name. */
const UNNAMED = 'attachment';

/** Downloads the attachments of an article, and reports each attempt. */
export function useAttachmentDownload(
  { id, updateDate, LinkFragment }: Pick<ArticleViewModel, 'id' | 'updateDate' | 'LinkFragment'>,
  location = 'News & Insights',
) {
  const [loading, setLoading] = useState(NONE);
  const { downloadDocument } = useDownloadDocument();

  const download = async (mimeType: string, index: number) => {
    const attachment = LinkFragment[index];
    if (!attachment) return;
    const { ReportName = '', Id = attachment.Link } = attachment;
    const tracked = { Id: id, ReportName, publishedDate: updateDate, location };

    setLoading(0);
    void trackDocumentDownload(tracked, mimeType);
    try {
      await downloadDocument({
        fileName: toFileName(ReportName) || UNNAMED,
        id: Id,
        mimeType: attachment.MimeType,
        queryParams: '?source=articleAttachments',
      });
    } catch {
      void trackDocumentDownloadError(tracked);
    } finally {
      setLoading(NONE);
    }
  };

  return { loading, download: (mimeType: string, index: number) => void download(mimeType, index) };
}
