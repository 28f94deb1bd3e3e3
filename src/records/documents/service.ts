import type { CancelTokenSource } from 'axios';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { ContentType, ReportMimeType } from '@/constants/contentEnums';
import { getStore } from '@/hub/appStore';
import { tellListed } from '@/records/articles/listedArticles';
import { newsPageShape } from '@/records/articles/shapes';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import { appCacheDirectory, getBlobData, joinFileName } from '@/services/files/files';
import { apiClient } from '@/services/http/apiClient';
import { callWithToken } from '@/services/http/callWithToken';
import { originAppHeader } from '@/services/http/requestInterceptors';
import { getLanguageCode } from '@/store/user/getLanguageCode';
import { readAnswer } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { spreadsheetFormats } from './fileFormats';

export type ReportFetchRequest = {
  id: string;
  mimeType?: string;
  /** Ends a download into memory. Without it there is no limit to the size. */
  cancelTokenSource?: CancelTokenSource;
  /** Where a file download goes; the cache and the id unless given. */
  fileDir?: string;
  fileName?: string;
  queryParams?: string;
};

/** The path of the file that was written, or the content itself. */
export type ReportFetchResult = { reportType?: string } & (
  | { isDownloaded: true; reportDetails: string }
  | { isDownloaded: false; reportDetails: Uint8Array | string }
);

const { REPORT_SIZE_ERROR_MESSAGE, REPORT_THRESHOLD_IN_MB } = AppConstants;

const getHeaders = (token: string) => ({
  authorization: `Bearer ${token}`,
  Accept: '*/*',
  'Content-Type': 'application/json',
  appkey: 'realtime',
  'x-preferred-language': getLanguageCode(getStore().getState()),
  ...originAppHeader,
});

/** A PDF may have other bytes before its first line, but no more than these. */
const PDF_LEAD = 1024;

/**
 * A service in trouble may answer with status 200 and nothing, or with a page that says so, which
 * must not pass for the document.
 */
function checkContent(content: Uint8Array | string, mimeType: string | undefined) {
  const isPDF = () => {
    const start = content.slice(0, PDF_LEAD);
    return (typeof start === 'string' ? start : new TextDecoder().decode(start)).includes('%PDF');
  };
  if (content.length === 0 || (mimeType === ReportMimeType.PDF && !isPDF())) {
    throw new Error('The answer is not the document');
  }
}

const getSearchUrl = () => `${configService.getEnv().Tavrin}/news/v1/search`;

const getStreamUrl = ({ id, queryParams = '' }: ReportFetchRequest) =>
  `${getSearchUrl()}/stream/${toSegment(id)}${queryParams}`;

async function downloadToFile(
  fileUrl: string,
  request: ReportFetchRequest,
): Promise<ReportFetchResult> {
  const { id, mimeType, fileDir = appCacheDirectory, fileName } = request;
  const { path } = await callWithToken((token) =>
    getBlobData({
      fileUrl,
      fileName: joinFileName(fileDir, `${fileName || id}.${mimeType || ReportMimeType.PDF}`),
      headers: getHeaders(token),
      check: (start) => checkContent(start, mimeType),
    }),
  );
  return { reportDetails: path, reportType: mimeType, isDownloaded: true };
}

async function downloadToMemory(request: ReportFetchRequest): Promise<ReportFetchResult> {
  const { mimeType, cancelTokenSource } = request;
  const limit = REPORT_THRESHOLD_IN_MB * configService.getSettings().report_size_threshold_in_MB;
  const { data } = await apiClient.get<ArrayBuffer | string>(getStreamUrl(request), {
    responseType: mimeType === ReportMimeType.TEXT ? 'text' : 'arraybuffer',
    // On a slow line a document takes longer than other answers.
    timeout: AppConstants.FILE_DOWNLOAD_TIME,
    cancelToken: cancelTokenSource?.token,
    onDownloadProgress({ total = 0 }) {
      if (total >= limit) cancelTokenSource?.cancel(REPORT_SIZE_ERROR_MESSAGE);
    },
  });
  const reportDetails = typeof data === 'string' ? data : new Uint8Array(data);
  checkContent(reportDetails, mimeType);
  return { reportDetails, reportType: mimeType, isDownloaded: false };
}

const isTooLarge = (error: unknown) =>
  error instanceof Error && error.message === REPORT_SIZE_ERROR_MESSAGE;

async function findIssue(id: string, scope?: { isArchived: true }) {
  const { data } = await apiClient.post(
    getSearchUrl(),
    {
      page: 1,
      pageSize: 1,
      query: `id: ${JSON.stringify(id)}`,
      subjectType: '',
      geography: [],
      subject: [],
      contentType: ['Reports'],
      dataType: [ContentType.Package],
      sort: 'updatedDate:desc',
      ...scope,
    },
    { isRepeatable: true },
  );
  const page = readAnswer(newsPageShape(), data);
  tellListed(page.Items);
  return sanitizeReportsData(page);
}

/** The files of reports, attachments and other documents. */
export const reportDocumentApi = {
  /** Spreadsheets and large documents go to a file, all others come into memory. */
  async getReport(request: ReportFetchRequest): Promise<ReportFetchResult> {
    if (!spreadsheetFormats.includes(request.mimeType ?? '')) {
      try {
        return await downloadToMemory(request);
      } catch (error) {
        if (!isTooLarge(error)) throw error;
      }
    }
    return downloadToFile(getStreamUrl(request), request);
  },

  /** A document that an answer of the chat quotes; nothing when it cannot be loaded. */
  async getVaveZEReport(request: ReportFetchRequest): Promise<ReportFetchResult | undefined> {
    try {
      const url = `${configService.getEnv().analyticsApiUrl}/api/documents/${toSegment(request.id)}/blob`;
      return await downloadToFile(url, { ...request, mimeType: ReportMimeType.PDF });
    } catch {
      return undefined;
    }
  },

  /** A page that holds the report with this id, or none. */
  async getReportPreview(id: string) {
    const newest = await findIssue(id);
    // An older issue, as links and alerts have it, is found among those of the archive alone.
    return newest.Items.length > 0 ? newest : findIssue(id, { isArchived: true });
  },
};
