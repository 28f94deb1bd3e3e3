import { AppConstants } from '@/constants/appConstants';

import { joinOrNA, NA, orNA, sendEvent, type Texts } from './eventParts';

export const trackBookmark = (bookmarkType: string, location: string, searchResult?: string) =>
  sendEvent(AppConstants.BOOKMARK, () => ({
    event: AppConstants.BOOKMARK,
    bookmark_type: bookmarkType,
    location,
    location_name: location,
    bookmark_metadata: {
      article_id: NA,
      title: NA,
      published_date: NA,
      report_id: NA,
      report_name: NA,
      report_type: NA,
      report_file_type: NA,
      search_result: searchResult ?? NA,
    },
  }));

type SavedItem = {
  bookmark_type: 'article' | 'page' | 'workspace';
  location?: string;
  location_name?: string;
  article_id?: string;
  title?: string;
  published_date?: string;
  layer_name?: string;
};

/** Somebody has saved an article, a workspace or a page of the app. */
export const trackSavedItem = (item: SavedItem) =>
  sendEvent(AppConstants.BOOKMARK, () => ({
    event: AppConstants.BOOKMARK,
    bookmark_type: item.bookmark_type,
    location: orNA(item.location),
    location_name: orNA(item.location_name),
    article_id: orNA(item.article_id),
    title: orNA(item.title),
    published_date: orNA(item.published_date),
    report_id: NA,
    report_name: NA,
    report_type: NA,
    report_file_type: NA,
    search_result: NA,
    ...(item.layer_name && { layer_name: item.layer_name }),
  }));

export const trackDeleteBookmark = (bookmarkType: string) =>
  sendEvent(AppConstants.DELETE_BOOKMARK, () => ({
    event: AppConstants.DELETE_BOOKMARK,
    bookmark_type: bookmarkType,
  }));

export const trackDeleteBookmarkAnalytics = trackDeleteBookmark;

export type UpstreamDocument = {
  Id?: string;
  ContentType?: string;
  WellIdentifier?: string;
  UpdatedDate?: string;
  ParsedMimeType?: string;
  DocumentType?: string;
  PublicationDate: readonly string[];
  Commodity?: Texts;
  Geography?: Texts;
  Sector?: Texts;
  Country?: string;
};

export const trackBookmarkDocumentAnalytics = (document: UpstreamDocument) =>
  sendEvent(AppConstants.BOOKMARK, () => ({
    event: AppConstants.BOOKMARK,
    bookmark_type: orNA(document.ContentType),
    location: orNA(document.ContentType),
    location_name: orNA(document.ContentType),
    // The reports that read this event expect the misspelt name.
    artilce_id: NA,
    title: orNA(document.WellIdentifier),
    published_date: orNA(document.UpdatedDate),
    report_id: orNA(document.Id),
    report_name: NA,
    report_type: orNA(document.ParsedMimeType),
    report_file_type: orNA(document.ParsedMimeType),
    search_result: NA,
    layer_name: NA,
    upstream_document_id: orNA(document.Id),
    document_type: orNA(document.DocumentType),
    uwi_api: orNA(document.WellIdentifier),
    document_date: orNA(document.PublicationDate[0]),
  }));

export const trackUpstreamDocumentAnalytics = (
  document: UpstreamDocument,
  interactionType: 'view' | 'download',
) =>
  sendEvent(AppConstants.UPSTREAM_DOCUMENT, () => ({
    event: AppConstants.UPSTREAM_DOCUMENT,
    interaction_type: interactionType,
    file_extension: orNA(document.ParsedMimeType),
    location: 'upstream_document',
    location_name: 'upstream_document',
    upstream_document_id: document.Id ?? NA,
    document_type: orNA(document.DocumentType),
    uwi_api: orNA(document.WellIdentifier),
    document_date: orNA(document.PublicationDate[0]),
    commodity: joinOrNA(document.Commodity, ', '),
    geography: joinOrNA(document.Geography, ', '),
    sector: joinOrNA(document.Sector, ', '),
    content_type: orNA(document.ContentType),
    country: orNA(document.Country),
    published_date: orNA(document.UpdatedDate),
  }));

type SavedReport = {
  Id?: string;
  ReportName?: string;
  ReportType?: string;
  ParsedMimeType?: string;
  UpdatedDate?: string;
};

/** Somebody has saved a report in the list `from`. */
export const trackSavedReport = (report: SavedReport, from: string) =>
  sendEvent(AppConstants.BOOKMARK, () => ({
    event: AppConstants.BOOKMARK,
    bookmark_type: 'report',
    location: 'report',
    location_name: orNA(from),
    article_id: NA,
    title: NA,
    published_date: orNA(report.UpdatedDate),
    report_id: orNA(report.Id),
    report_name: orNA(report.ReportName),
    report_type: orNA(report.ReportType),
    report_file_type: orNA(report.ParsedMimeType),
    search_result: NA,
  }));
