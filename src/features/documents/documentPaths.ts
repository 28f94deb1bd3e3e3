import { ReportMimeType } from '@/constants/contentEnums';
import { DOCUMENT_CACHE } from '@/platform/files/folderNames';
import { isTargetingExcel, KeyFileFormatType, toExtension } from '@/records/documents/fileFormats';
import { appCacheDirectory, joinFileName } from '@/services/files/files';

import type { DocumentLoadParams } from './types';

type Named = Pick<
  DocumentLoadParams,
  'id' | 'keyFileFormat' | 'keyFileVersion' | 'mimeType' | 'fileName' | 'fileDir'
>;

function getExtension({ mimeType, keyFileFormat }: Named): string {
  if (mimeType) return toExtension(mimeType);
  if (keyFileFormat === KeyFileFormatType.PDF) return ReportMimeType.PDF;
  return keyFileFormat === KeyFileFormatType.XLSX ? ReportMimeType.XLSX : ReportMimeType.XLS;
}

/** The name of a report ends in its file types, as in ".zip" or ".(pdf/xlsx)". */
export const toStem = (name = '') =>
  name.replace(/\.(\(.*\)|\w+)$/, '').replace(/[^\p{L}\p{M}\p{N}_-]+/gu, '_');

/**
 * Turns an id from outside into a folder name. Different ids get different names, and none can be a
 * path.
 */
const toFolderName = (id: string) => id.replace(/[^a-z\d-]/gi, (sign) => `_${sign.charCodeAt(0)}_`);

/**
 * The path of a document: for the viewer, for the copy of a saved report, or for a download. In the
 * cache each id has its own folder, since two documents can have the same name.
 */
export function getDocumentPlace(document: Named) {
  const id = toFolderName(document.id || document.keyFileVersion || 'Market_Report_English');
  const extension = getExtension(document);
  // Only for spreadsheets does the user see the name, in the app that opens them.
  const cachedName = isTargetingExcel(document) && toStem(document.fileName);
  const fileDir = document.fileDir ?? `${appCacheDirectory}/${DOCUMENT_CACHE}/${id}`;
  const fileName = (document.fileDir ? document.fileName : cachedName) || id;
  return { fileDir, fileName, extension, path: joinFileName(fileDir, `${fileName}.${extension}`) };
}
