import { ReportMimeType } from '@/constants/contentEnums';
import { DOCUMENT_CACHE } from '@/platform/files/folderNames';
import { isTargetingExcel, KeyFileFormatType } from '@/records/documents/fileFormats';
import { toFileName } from '@/records/documents/fileNames';
import { appCacheDirectory, joinFileName } from '@/services/files/files';

import type { DocumentLoadParams } from './types';

type Named = Pick<
  DocumentLoadParams,
  'id' | 'keyFileFormat' | 'keyFileVersion' | 'mimeType' | 'fileName' | 'fileDir'
>;

/** A type that the app does not know comes whole, as in "application/zip". */
const toExtension = (mimeType: string) => toFileName(mimeType.slice(mimeType.lastIndexOf('/') + 1));

function getExtension({ mimeType, keyFileFormat }: Named): string {
  if (mimeType) return toExtension(mimeType);
  if (keyFileFormat === KeyFileFormatType.PDF) return ReportMimeType.PDF;
  return keyFileFormat === KeyFileFormatType.XLSX ? ReportMimeType.XLSX : ReportMimeType.XLS;
}

/** The name of a report ends in its file types, as in ".(pdf/xlsx)". */
const toStem = (name = '') => name.replace(/\.(\(.*\)|xlsx?)$/, '').replace(/[^\w-]+/g, '_');

/** Ids come from outside; no two give the same name, and none gives a path. */
const toFolderName = (id: string) => id.replace(/[^a-z\d-]/gi, (sign) => `_${sign.charCodeAt(0)}_`);

/**
 * Where a document lies: for the viewer, for the copy of a saved report, and for a download. In the
 * cache each id has a folder, since the names of two documents can be the same.
 */
export function getDocumentPlace(document: Named) {
  const id = toFolderName(document.id || document.keyFileVersion || 'Market_Report_English');
  const extension = getExtension(document);
  // Only a spreadsheet's name is seen, in the app that opens it.
  const cachedName = isTargetingExcel(document) && toStem(document.fileName);
  const fileDir = document.fileDir ?? `${appCacheDirectory}/${DOCUMENT_CACHE}/${id}`;
  const fileName = (document.fileDir ? document.fileName : cachedName) || id;
  return { fileDir, fileName, extension, path: joinFileName(fileDir, `${fileName}.${extension}`) };
}
