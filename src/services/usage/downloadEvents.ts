import { AppConstants } from '@/constants/appConstants';
import { dayjs } from '@/utils/dayjs';

import { NA, orNA, sendEvent } from './eventParts';

type Place = { location?: string; location_name?: string };

type AnalyticsExport = Place & {
  symbol?: string;
  market_data_category?: string;
  description?: string;
  assessment_name?: string;
  geography?: string;
  commodity?: string;
  sector?: string;
};

/** Data of the analytics pages has been exported. */
export const trackAnalyticsUsage = (event: string, info: AnalyticsExport) =>
  sendEvent(event, () => ({
    event: AppConstants.FILE_DOWNLOAD,
    file_extension: 'csv',
    interaction_type: 'download',
    interaction_detail: 'export as csv',
    location: info.location,
    location_name: info.location_name,
    symbol: orNA(info.symbol),
    market_data_category: orNA(info.market_data_category),
    description: orNA(info.description),
    assessment_name: orNA(info.assessment_name),
    geography: orNA(info.geography),
    commodity: orNA(info.commodity),
    sector: orNA(info.sector),
    published_date: dayjs().format(AppConstants.CALENDAR_DATE_FORMAT),
    period: '45 days',
  }));

type PriceDownload = {
  location?: string;
  UpdatedDate?: string;
  Id?: string;
  ReportName?: string;
  ReportType?: string;
};

const getPriceDownload = (info: PriceDownload, assessmentName: string | undefined) => ({
  interaction_detail: 'download',
  download_type: 'price',
  location: info.location,
  assessment_name: orNA(assessmentName),
  published_date: orNA(info.UpdatedDate),
  reference_data_fields: NA,
  bates: NA,
  period: NA,
  report_id: orNA(info.Id),
  report_name: orNA(info.ReportName),
  report_type: orNA(info.ReportType),
});

/** The prices of a symbol have been exported. */
export const trackDownloadAnalyticsUsage = (
  event: string,
  info: PriceDownload & { symbol?: string; description?: string },
) =>
  sendEvent(event, () => ({
    event: AppConstants.FILE_DOWNLOAD,
    file_extension: 'csv',
    symbol: orNA(info.symbol),
    ...getPriceDownload(info, info.description),
  }));

export const trackDownloadErrorAnalyticsUsage = (
  event: string,
  info: PriceDownload & { assessment_name?: string },
) => sendEvent(event, () => ({ event, ...getPriceDownload(info, info.assessment_name) }));

type Report = { Id?: string; ReportName?: string; ReportType?: string; ParsedMimeType?: string };

export const trackReportViewAnalyticsUsage = (event: string, report: Report) =>
  sendEvent(event, () => ({
    event,
    interaction_type: 'view',
    published_date: NA,
    report_id: orNA(report.Id),
    report_name: orNA(report.ReportName),
    report_type: orNA(report.ReportType),
    report_file_type: orNA(report.ParsedMimeType),
  }));

export type DownloadedDocument = Report & { publishedDate?: string; location?: string };

const getDocumentDownload = ({ location = 'All reports', ...document }: DownloadedDocument) => ({
  ...getPriceDownload({ ...document, location, UpdatedDate: document.publishedDate }, undefined),
  download_type: 'reports',
});

/** A report or an attachment is being saved on the device. */
export const trackDocumentDownload = (document: DownloadedDocument, extension?: string) =>
  sendEvent(AppConstants.FILE_DOWNLOAD, () => ({
    event: AppConstants.FILE_DOWNLOAD,
    file_extension: orNA(extension),
    symbol: NA,
    ...getDocumentDownload(document),
  }));

export const trackDocumentDownloadError = (document: DownloadedDocument) =>
  sendEvent(AppConstants.FILE_DOWNLOAD_ERROR, () => ({
    event: AppConstants.FILE_DOWNLOAD_ERROR,
    ...getDocumentDownload(document),
  }));
