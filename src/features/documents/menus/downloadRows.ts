import type { ContextMenuLinkItem } from '@/components/menus/contextMenuTypes';
import { ReportMimeType } from '@/constants/contentEnums';
import type { TextKey } from '@/i18n/textKeys';
import { imageFileFormats, spreadsheetFormats } from '@/records/documents/fileFormats';
import type { DocumentFile } from '@/records/documents/types';
import type { OwnGlyphName } from '@/theme/iconGlyphTable';

/** A group of files that are counted and numbered together. */
type FileGroup = {
  mimeTypes: readonly string[];
  icon: OwnGlyphName;
  /** The label of a document's only file. */
  translate: TextKey;
  /** The kind that the host is asked to download; by default the file's own kind. */
  kind?: string;
};

const pdf: FileGroup = {
  mimeTypes: [ReportMimeType.PDF],
  icon: 'download_pdf',
  translate: 'contextMenuOptions.reports.downloadPDF',
};
const spreadsheets: FileGroup = {
  mimeTypes: spreadsheetFormats,
  icon: 'download_xlsx',
  translate: 'contextMenuOptions.reports.downloadXLSX',
  kind: ReportMimeType.XLSX,
};
const images: FileGroup = {
  mimeTypes: imageFileFormats,
  icon: 'download_image',
  translate: 'contextMenuOptions.reports.downloadImage',
};
/** Texts, and whatever else the app cannot show. */
const others: FileGroup = {
  mimeTypes: [],
  icon: 'download_file',
  translate: 'contextMenuOptions.reports.downloadFile',
};

const findGroup = (file: DocumentFile | undefined) =>
  [pdf, spreadsheets, images].find(({ mimeTypes }) => mimeTypes.includes(file?.MimeType ?? '')) ??
  others;

/** The number of a file among those of its kind, from 1, as shown in the menus. */
export function getFileNumber(files: readonly DocumentFile[], index: number): number {
  const group = findGroup(files[index]);
  return files.slice(0, index + 1).filter((file) => findGroup(file) === group).length;
}

/** Downloads one file of a document: its kind, its position, whether the document has several. */
export type OnDownloadDocument = (kind: string, index: number, isOneOfSeveral: boolean) => void;

type DownloadRowOptions = {
  files: readonly DocumentFile[] | null | undefined;
  /** The name of each file in a document with several. */
  getName: (file: DocumentFile) => string;
  /** Names even an only file. */
  isAlwaysNamed?: boolean;
  download: OnDownloadDocument;
};

/** One row for each file, in their order. */
export function createDownloadRows({
  files,
  getName,
  isAlwaysNamed = false,
  download,
}: DownloadRowOptions): ContextMenuLinkItem[] {
  const all = files ?? [];
  const isOneOfSeveral = all.length > 1;
  const isNamed = isAlwaysNamed || isOneOfSeveral;

  return all.map((file, index) => {
    const group = findGroup(file);
    const hasSiblings = all.some((other) => other !== file && findGroup(other) === group);
    const number = hasSiblings ? `(${getFileNumber(all, index)})` : '';
    return {
      key: file.Id,
      ...(isNamed ? { title: `${getName(file)} ${number}` } : { translate: group.translate }),
      icon: group.icon,
      callback: () => download(group.kind ?? file.MimeType, index, isOneOfSeveral),
    };
  });
}
