import type { DocumentFile } from '@/records/documents/types';

/** One issue of a report. Of a report that was saved elsewhere only name and key are known. */
export type ReportRecord = {
  Id?: string;
  /** The publication, the same for all its issues. */
  ReportName?: string;
  ReportTitle?: string;
  ReportType?: string;
  ContentType?: string;
  CoverDate?: string;
  UpdatedDate?: string;
  Summary?: string;
  /** Of the main file, as the service sends it. */
  MimeType?: string;
  /** "pdf", "xls", "xlsx" or "text". */
  ParsedMimeType?: string;
  /** The files of the issue, the main one first. */
  PublicationGrouping?: DocumentFile[];
  Publication?: string[];
  Commodity?: string[];
  Geography?: string[];
  ParsedTags?: string[];
  /** With the language it names the report among saved items and alerts. */
  PackageShortCode?: string;
  Language?: string;
};

export type ReportPage<Item = ReportRecord & { Id: string }> = {
  Page: number;
  TotalPages: number;
  TotalRecordCount?: number;
  Items: Item[];
};
