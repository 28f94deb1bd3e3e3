import { AppConstants } from '@/constants/appConstants';
import {
  cacheFolder,
  deleteFile,
  downloadFile,
  type DownloadResponse,
  type FileEncoding,
  fileExists,
  listCacheFolder,
  openFile,
  readFile,
  writeFile,
} from '@/platform/files/files';
import { getSignInMark } from '@/store/signInMark';

/** A file of the app's cache folder by its `fileId`, or any other by its full path, `fileName`. */
export type FileReference = { fileId: string } | { fileId?: undefined; fileName: string };

export const appCacheDirectory = cacheFolder;

/**
 * Joins a folder and the name of a file in it. Names come from the service and from web pages, and
 * none of them may lead out of the folder.
 */
export function joinFileName(folder: string, name: string): string {
  if (/[/\\]/.test(name) || ['', '.', '..'].includes(name)) {
    throw new Error(`Not the name of a file: "${name}"`);
  }
  return `${folder}/${name}`;
}

export const createFilePath = (fileId: string): string => joinFileName(appCacheDirectory, fileId);

const toPath = (file: FileReference) =>
  file.fileId === undefined ? file.fileName : createFilePath(file.fileId);

export const readFromFile = async (
  file: FileReference & { encoding?: FileEncoding },
): Promise<string> => readFile(toPath(file), file.encoding);

/** Creates the file or replaces what it held. */
export const writeToFile = async (
  file: FileReference & { fileData: string; encoding?: FileEncoding },
): Promise<void> => writeFile(toPath(file), file.fileData, file.encoding);

/** Writes the bytes as they are, and a text in UTF-8. */
export const writeBase64File = (path: string, data: Uint8Array | string): Promise<void> =>
  writeFile(path, data);

export const isFileExist = async (file: FileReference): Promise<boolean> =>
  fileExists(toPath(file));

/** Deletes the file if it is there; never fails. */
export async function removeFile(file: FileReference | null | undefined): Promise<void> {
  try {
    if (file && (await isFileExist(file))) await deleteFile(toPath(file));
  } catch {
    // What cannot be deleted now is cleared with the cache.
  }
}

/** Deletes what was written to the cache folder before this time, apart from the files to keep. */
export async function removeOldFiles(time: number, kept: readonly string[]): Promise<void> {
  const paths = new Set(kept);
  for (const { path, writtenAt } of await listCacheFolder()) {
    if (writtenAt < time && !paths.has(path)) await removeFile({ fileName: path });
  }
}

export type BlobRequest = {
  fileUrl: string;
  /** Full path under which the answer's body is stored. */
  fileName: string;
  headers?: Record<string, string>;
  /** In milliseconds. */
  downloadTimeout?: number;
  signal?: AbortSignal;
  /** Gets the first bytes of the body. If it throws, nothing is stored. */
  check?: (start: Uint8Array) => void;
};

/**
 * Cancelled at the end of the sign-in, so that no file of one user ends up among those of the next.
 */
export function getBlobData({
  fileUrl,
  fileName,
  headers,
  downloadTimeout: timeout = AppConstants.FILE_DOWNLOAD_TIME,
  signal,
  check,
}: BlobRequest): Promise<DownloadResponse> {
  const download = new AbortController();
  const abort = () => download.abort();
  if (signal?.aborted) abort();
  signal?.addEventListener('abort', abort);
  return getSignInMark()
    .guard(() =>
      downloadFile({
        url: fileUrl,
        path: fileName,
        headers,
        timeout,
        signal: download.signal,
        check,
      }),
    )
    .finally(() => {
      signal?.removeEventListener('abort', abort);
      abort();
    });
}

/** Opens the file in an app that can show its type. */
export const openViewIntentAndroid = async (
  file: FileReference & { encoding: string },
): Promise<void> => openFile(toPath(file), file.encoding);

/** Opens the system's preview of the file. */
export const openViewIntentIos = async (file: FileReference): Promise<void> =>
  openFile(toPath(file), '*/*');
