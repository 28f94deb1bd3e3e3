import { useState } from 'react';

import { AppConstants } from '@/constants/appConstants';
import { toFileName } from '@/features/documents/fileNames';
import { NA, orNA, sendEvent } from '@/services/usage/eventParts';

import type { ArticleViewModel } from '../types';
import { useDownloadDocument } from './useDownloadDocument';

const { FILE_DOWNLOAD, FILE_DOWNLOAD_ERROR } = AppConstants;

const NONE = -1;

/** The file of an attachment that has no name of its own. */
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
    const details = {
      interaction_detail: 'download',
      download_type: 'reports',
      location,
      assessment_name: NA,
      published_date: orNA(updateDate),
      reference_data_fields: NA,
      bates: NA,
      period: NA,
      report_id: orNA(id),
      report_name: orNA(ReportName),
      report_type: NA,
    };

    setLoading(0);
    void sendEvent(FILE_DOWNLOAD, () => ({
      event: FILE_DOWNLOAD,
      file_extension: orNA(mimeType),
      symbol: NA,
      ...details,
    }));
    try {
      await downloadDocument({
        fileName: toFileName(ReportName) || UNNAMED,
        id: Id,
        mimeType: mimeType || 'pdf',
        queryParams: '?source=articleAttachments',
      });
    } catch {
      void sendEvent(FILE_DOWNLOAD_ERROR, () => ({ event: FILE_DOWNLOAD_ERROR, ...details }));
    } finally {
      setLoading(NONE);
    }
  };

  return { loading, download: (mimeType: string, index: number) => void download(mimeType, index) };
}
