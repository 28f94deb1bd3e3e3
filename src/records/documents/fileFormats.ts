import { AppConstants } from '@/constants/appConstants';
import { ReportMimeType } from '@/constants/contentEnums';
import { getOwn } from '@/utils/getOwn';

import { toFileName } from './fileNames';

/** How the web platform numbers its file formats. */
export const KeyFileFormatType = { PDF: '3', XLS: '9', XLSX: '19' } as const;

/** The MIME type of each extension. */
export const getFileEncoding = {
  pdf: AppConstants.APPLICATION_PDF,
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  txt: 'text/plain',
  csv: 'text/csv',
  doc: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  gif: 'image/gif',
  png: 'image/png',
  jpeg: 'image/jpeg',
  tiff: 'image/tiff',
} as const;

export const imageFileFormats: readonly string[] = [
  ReportMimeType.GIF,
  ReportMimeType.PNG,
  ReportMimeType.JPEG,
  ReportMimeType.TIFF,
];
export const textFileFormats: readonly string[] = [
  ReportMimeType.DOC,
  ReportMimeType.TXT,
  ReportMimeType.CSV,
];
export const spreadsheetFormats: readonly string[] = [ReportMimeType.XLS, ReportMimeType.XLSX];

/** Parts of MIME types and the kind of file that they stand for; the first match counts. */
const fileKinds = [
  ['pdf', ReportMimeType.PDF],
  [getFileEncoding.xls, ReportMimeType.XLS],
  ['vnd.openxmlformats-officedocument.spreadsheetml.sheet', ReportMimeType.XLSX],
  [getFileEncoding.txt, ReportMimeType.TEXT],
] as const;

/**
 * What kind of file a report or an attachment is; nothing for the kinds that the app does not know.
 */
export const getFileKind = (mimeType = '') =>
  fileKinds.find(([part]) => mimeType.includes(part))?.[1];

const officeFormat = 'vnd.openxmlformats-officedocument';

/** The extensions of types that have other names; all others are named as their files end. */
const extensions: Readonly<Record<string, string>> = {
  msword: 'doc',
  [`${officeFormat}.wordprocessingml.document`]: 'docx',
  'vnd.ms-powerpoint': 'ppt',
  [`${officeFormat}.presentationml.presentation`]: 'pptx',
  'x-zip-compressed': 'zip',
  'octet-stream': 'bin',
};

/** The extension of a kind of file, or of a type that the app does not know: "application/zip". */
export function toExtension(mimeType: string): string {
  const name = mimeType.slice(mimeType.lastIndexOf('/') + 1).toLowerCase();
  return getOwn(extensions, name) ?? toFileName(name);
}

type Format = { mimeType?: string; keyFileFormat?: string };

export const isTargetingExcel = ({ mimeType = '', keyFileFormat }: Format): boolean =>
  spreadsheetFormats.includes(mimeType) ||
  keyFileFormat === KeyFileFormatType.XLS ||
  keyFileFormat === KeyFileFormatType.XLSX;
