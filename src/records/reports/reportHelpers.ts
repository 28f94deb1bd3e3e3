import { AppConstants } from '@/constants/appConstants';
import { toExtension } from '@/records/documents/fileFormats';
import { toDatedFileName } from '@/records/documents/fileNames';

import type { ReportRecord } from './types';

/** Names a report, whichever its issue. */
export const getReportKey = ({ PackageShortCode, Language }: ReportRecord) =>
  `${PackageShortCode}-${Language}`;

export const isProfilesDataType = (dataType = '') => dataType.includes(AppConstants.PROFILES);

export const getReportTitle = ({ ReportName, Publication }: ReportRecord) =>
  ReportName || Publication?.[0] || '';

/** A cover names a day, which is the same in every time zone: "2024-03-05". */
export const getCoverDay = ({ CoverDate }: Pick<ReportRecord, 'CoverDate'>) =>
  CoverDate?.slice(0, 'YYYY-MM-DD'.length);

/** "Oil_Daily_05-03-2024.pdf"; an issue with several files ends in "(pdf/xlsx)". */
export function formatReportName(report: ReportRecord): string {
  const { ReportName, CoverDate, PublicationGrouping: files = [], MimeType = '' } = report;
  if (!ReportName || !CoverDate) return '';
  const extension =
    files.length > 1
      ? `(${files.map((file) => toExtension(file.MimeType)).join('/')})`
      : (report.ParsedMimeType ?? toExtension(MimeType || 'pdf'));
  return `${toDatedFileName(ReportName, getCoverDay(report))}.${extension}`;
}

/** The file that a press on a report opens, and that is kept of a saved one. */
export function getMainDocument(report: ReportRecord) {
  const [file] = report.PublicationGrouping ?? [];
  return {
    id: file?.Id || report.Id,
    mimeType: file?.MimeType || report.ParsedMimeType,
    fileName: formatReportName(report),
  };
}
