import type { CancelTokenSource } from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { ReportMimeType } from '@/constants/contentEnums';
import { isIOS } from '@/platform/device/device';
import { bytesToBase64 } from '@/platform/files/base64';
import { readBytes } from '@/platform/files/files';
import { openLink } from '@/platform/otherApps/links';
import { isExcelAvailable } from '@/platform/otherApps/spreadsheetApp';
import {
  getFileEncoding,
  imageFileFormats,
  KeyFileFormatType,
  spreadsheetFormats,
} from '@/records/documents/fileFormats';
import { reportDocumentApi, type ReportFetchResult } from '@/records/documents/service';
import { eventHandler } from '@/services/files/eventHandler';
import {
  isFileExist,
  openViewIntentAndroid,
  openViewIntentIos,
  writeBase64File,
} from '@/services/files/files';
import { getDownloadDir, getPermissions } from '@/services/files/publicFolders';
import { plainApiClient } from '@/services/http/plainApiClient';
import { shareDownloadedFile } from '@/services/share/shareFiles';

import { getDocumentPlace, toStem } from './documentPaths';
import type { DocumentLoadParams, LoadedDocument } from './types';

type Load<Result> = (params: DocumentLoadParams, source: CancelTokenSource) => Promise<Result>;

export type DocumentHandler = {
  /** Returns undefined if the document was saved, opened in another app, or cannot be drawn. */
  handleLoad: Load<LoadedDocument | undefined>;
};

export const NO_SUCH_ITEM = 'No such item';

async function fetchDocument(
  params: DocumentLoadParams,
  cancelTokenSource?: CancelTokenSource,
): Promise<ReportFetchResult> {
  const { queryParams } = params;
  // A file link of the web platform names its document by the version alone.
  const id = params.id || params.keyFileVersion;
  if (!id) throw new Error(NO_SUCH_ITEM);
  const { fileDir, fileName, extension: mimeType } = getDocumentPlace(params);
  const load = params.isFromVaveZE
    ? reportDocumentApi.getVaveZEReport
    : reportDocumentApi.getReport;
  const request = { id, mimeType, cancelTokenSource, queryParams };
  const result = await load({ ...request, fileDir, fileName });
  if (!result) throw new Error('The document could not be loaded');
  return result;
}

/** Downloads the document to its place on the device, and returns the path. */
export async function storeDocument(params: DocumentLoadParams, source?: CancelTokenSource) {
  const { path } = getDocumentPlace(params);
  const result = await fetchDocument(params, source);
  if (!result.isDownloaded) await writeBase64File(path, result.reportDetails);
  return path;
}

const isStored = (params: DocumentLoadParams) =>
  isFileExist({ fileName: getDocumentPlace(params).path });

/** While there is a connection, documents are read anew: a newer issue can have the id of the last. */
const isReadFromDevice = async (params: DocumentLoadParams) =>
  Boolean(params.isOfflineMode) && (await isStored(params));

const readDocument: Load<Uint8Array> = async (params, source) => {
  if (await isReadFromDevice(params)) return readBytes(getDocumentPlace(params).path);
  const { isDownloaded, reportDetails } = await fetchDocument(params, source);
  if (isDownloaded) return readBytes(reportDetails);
  // It replaces the copy that is kept for reading offline. If it does not fit on the device, it can
  // be read all the same.
  if (await isStored(params)) {
    await writeBase64File(getDocumentPlace(params).path, reportDetails).catch(() => {});
  }
  return typeof reportDetails === 'string'
    ? new TextEncoder().encode(reportDetails)
    : reportDetails;
};

/** The files that are being downloaded, which are not there yet. */
const awaited = new Set<string>();

/** Stores the document beside the user's earlier files. One with a name that is taken gets a number. */
async function storeBesideOthers(params: DocumentLoadParams, source: CancelTokenSource) {
  const { fileName } = getDocumentPlace(params);
  for (let number = 1; ; number += 1) {
    const named = number === 1 ? params : { ...params, fileName: `${fileName}(${number})` };
    const { path } = getDocumentPlace(named);
    if (awaited.has(path)) continue;
    awaited.add(path);
    try {
      if (!(await isStored(named))) return await storeDocument(named, source);
    } finally {
      awaited.delete(path);
    }
  }
}

const saveDocument: Load<undefined> = async (params, source) => {
  if (isIOS) {
    const path = await storeDocument(params, source);
    params.onDismiss?.();
    await shareDownloadedFile(path);
    return undefined;
  }
  if (!(await getPermissions())) throw new Error('No permission to write file');
  await storeBesideOthers(params, source);
  params.onDismiss?.();
  eventHandler('common.fileDownloaded');
  return undefined;
};

/** Every kind is saved the same way; they differ in how they are shown. */
const createHandler = (show: DocumentHandler['handleLoad']): DocumentHandler => ({
  handleLoad: (params, source) =>
    (params.isPreviewAvailable === false ? saveDocument : show)(params, source),
});

/**
 * A download into a file cannot be cancelled. If the viewer has been closed meanwhile, this stops
 * what would follow.
 */
function throwIfClosed({ token }: CancelTokenSource) {
  if (token.reason?.message === AppConstants.ERROR_CANCEL_LOAD) throw token.reason;
}

const pdfHandler = createHandler(async (params, source) => ({
  renderer: 'pdf',
  bytes: await readDocument(params, source),
}));

const imageHandler = createHandler(async (params, source) => ({
  renderer: 'image',
  uri: `data:image/${params.mimeType};base64,${bytesToBase64(await readDocument(params, source))}`,
}));

const textHandler = createHandler(async (params, source) => ({
  renderer: 'text',
  text: new TextDecoder().decode(await readDocument(params, source)),
}));

/** What the viewer cannot draw is saved, as by the menu of the document. */
const otherFileHandler = createHandler(async (params, source) =>
  saveDocument(
    { ...params, fileDir: await getDownloadDir(), fileName: toStem(params.fileName) },
    source,
  ),
);

const excelHandler = createHandler(async (params, source) => {
  if (!(await isReadFromDevice(params))) await storeDocument(params, source);
  const hasApp = await isExcelAvailable();
  throwIfClosed(source);
  params.onDismiss?.();

  const tellMissingApp = () => eventHandler('common.missingExternalApp');
  const file = { fileName: getDocumentPlace(params).path };
  if (!hasApp) tellMissingApp();
  else if (isIOS) await openViewIntentIos(file);
  else
    await openViewIntentAndroid({ ...file, encoding: getFileEncoding.xls }).catch(tellMissingApp);
  return undefined;
});

/** If a site does not let the app load its document, the browser may still show it. */
const urlHandler: DocumentHandler = {
  async handleLoad({ url = '', onDismiss }, source) {
    if (!/^https?:\/\//i.test(url)) throw new Error('Not the address of a document');
    try {
      const { data } = await plainApiClient.get<ArrayBuffer>(url, {
        responseType: 'arraybuffer',
        timeout: AppConstants.FILE_DOWNLOAD_TIME,
        cancelToken: source.token,
        // With a custom header, a browser would first ask the site for permission.
        headers: { Accept: '*/*', 'Content-Type': false, 'X-Origin-App': false },
      });
      return { renderer: 'pdf', bytes: new Uint8Array(data) };
    } catch {
      throwIfClosed(source);
      await openLink(url);
      onDismiss?.();
      return undefined;
    }
  },
};

export function selectDocumentHandler({
  url,
  keyFileFormat,
  mimeType = '',
}: Pick<DocumentLoadParams, 'url' | 'keyFileFormat' | 'mimeType'>): DocumentHandler {
  if (url) return urlHandler;
  if (keyFileFormat === KeyFileFormatType.PDF || mimeType === ReportMimeType.PDF) return pdfHandler;
  if (mimeType === ReportMimeType.TEXT) return textHandler;
  if (imageFileFormats.includes(mimeType)) return imageHandler;
  return !mimeType || spreadsheetFormats.includes(mimeType) ? excelHandler : otherFileHandler;
}

/** Loads a document for the viewer. If only its id is known, the rest is looked up first. */
export const loadDocument: DocumentHandler['handleLoad'] = async (params, source) => {
  let load = params;
  if (params.id && !params.url && !params.mimeType && !params.keyFileFormat) {
    const [report] = (await reportDocumentApi.getReportPreview(params.id)).Items;
    if (!report) throw new Error(NO_SUCH_ITEM);
    load = { ...params, id: report.Id, mimeType: report.ParsedMimeType || ReportMimeType.PDF };
  }
  return selectDocumentHandler(load).handleLoad(load, source);
};
