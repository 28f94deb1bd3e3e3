import type { ContextMenuLinkItem } from '@/components/menus/contextMenuTypes';
import { ReportMimeType } from '@/constants/contentEnums';
import type { TextKey } from '@/i18n/textKeys';
import {
  imageFileFormats,
  spreadsheetFormats,
  textFileFormats,
} from '@/records/documents/fileFormats';
import type { DocumentFile } from '@/records/documents/types';
import type { OwnGlyphName } from '@/theme/iconGlyphTable';

/** A group of files that are counted and numbered together. */
type FileGroup = {
  /** Name by which a menu's host asks for the rows of the group. */
  action: string;
  mimeTypes: readonly string[];
  icon: OwnGlyphName;
  /** The label of a document's only file. */
  translate: TextKey;
  /** The kind that the host is asked to download; by default the file's own kind. */
  kind?: string;
};

const pdf: FileGroup = {
  action: 'downloadPDF',
  mimeTypes: [ReportMimeType.PDF],
  icon: 'download_pdf',
  translate: 'contextMenuOptions.reports.downloadPDF',
};
const spreadsheets: FileGroup = {
  action: 'downloadXLSX',
  mimeTypes: spreadsheetFormats,
  icon: 'download_xlsx',
  translate: 'contextMenuOptions.reports.downloadXLSX',
  kind: ReportMimeType.XLSX,
};
const images: FileGroup = {
  action: 'downloadImage',
  mimeTypes: imageFileFormats,
  icon: 'download_image',
  translate: 'contextMenuOptions.reports.downloadImage',
};
const texts: FileGroup = {
  action: 'downloadFile',
  mimeTypes: textFileFormats,
  icon: 'download_file',
  translate: 'contextMenuOptions.reports.downloadFile',
};

export const reportFileGroups = [pdf, spreadsheets];
export const documentFileGroups = [pdf, spreadsheets, images, texts];

const findGroup = (groups: readonly FileGroup[], file: DocumentFile | undefined) =>
  groups.find(({ mimeTypes }) => mimeTypes.includes(file?.MimeType ?? ''));

/** The number of a file among those of its kind, from 1, as shown in the menus. */
export function getFileNumber(files: readonly DocumentFile[], index: number): number {
  const group = findGroup(documentFileGroups, files[index]);
  return files.slice(0, index + 1).filter((file) => findGroup(documentFileGroups, file) === group)
    .length;
}

/** Downloads one file of a document: its kind, its position, whether the document has several. */
export type OnDownloadDocument = (kind: string, index: number, isOneOfSeveral: boolean) => void;

type DownloadRowOptions = {
  files: readonly DocumentFile[] | null | undefined;
  groups: readonly FileGroup[];
  /** Names of the groups that are wanted; all of them unless given. */
  actionItems?: readonly string[];
  /** The name of each file in a document with several. */
  getName: (file: DocumentFile) => string;
  /** Names even an only file. */
  isAlwaysNamed?: boolean;
  download: OnDownloadDocument;
};

/** One row for each file of the given groups, in the order of the files. */
export function createDownloadRows({
  files,
  groups,
  actionItems,
  getName,
  isAlwaysNamed = false,
  download,
}: DownloadRowOptions): ContextMenuLinkItem[] {
  const all = files ?? [];
  const found = all.flatMap((file, index) => {
    const group = findGroup(groups, file);
    return group ? [{ file, index, group }] : [];
  });
  const isOneOfSeveral = found.length > 1;
  const isNamed = isAlwaysNamed || all.length > 1;

  return found.flatMap((entry) => {
    const { file, index, group } = entry;
    if (actionItems && !actionItems.includes(group.action)) return [];

    const siblings = found.filter((other) => other.group === group);
    const number = siblings.length > 1 ? `(${siblings.indexOf(entry) + 1})` : '';
    return {
      key: file.Id,
      ...(isNamed ? { title: `${getName(file)} ${number}` } : { translate: group.translate }),
      icon: group.icon,
      callback: () => download(group.kind ?? file.MimeType, index, isOneOfSeveral),
    };
  });
}
