import { Directory, File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { fetch } from 'expo/fetch';
import { PermissionsAndroid, Platform, Share } from 'react-native';

import { DOCUMENT_CACHE } from './folderNames';
import { RefusedDownload } from './RefusedDownload';

/** "base64" data is Base64 text of the file's bytes. */
export type FileEncoding = 'utf8' | 'base64';

export type PublicFolder = 'Download' | 'Picture';

export type DownloadRequest = {
  url: string;
  /** Where the body is stored. */
  path: string;
  headers?: Record<string, string>;
  /** In milliseconds. */
  timeout: number;
  signal?: AbortSignal;
  /** Gets the first bytes of the body. If it throws, nothing is stored. */
  check?: (start: Uint8Array) => void;
};

export type DownloadResponse = {
  status: number;
  headers: Record<string, string>;
  path: string;
};

export const uriToPath = (uri: string): string =>
  decodeURIComponent(uri.replace(/^file:\/\//, '')).replace(/(?<=.)\/$/, '');

export const pathToUri = (path: string): string =>
  `file://${path.split('/').map(encodeURIComponent).join('/')}`;

const toFile = (path: string) => new File(pathToUri(path));

/** Paths of the app's own folders, without a slash at the end. */
export const cacheFolder = uriToPath(Paths.cache.uri);
export const documentsFolder = uriToPath(Paths.document.uri);

/** Path of the device's public folder of that kind; on iOS that is the app's documents. */
export async function getPublicFolder(folder: PublicFolder): Promise<string> {
  if (Platform.OS === 'ios') return documentsFolder;
  // Android numbers the storage of each of the device's users as it does in the app's own paths.
  const user = /^\/data\/user\/(\d+)\//.exec(documentsFolder)?.[1] ?? '0';
  return `/storage/emulated/${user}/${folder === 'Download' ? 'Download' : 'Pictures'}`;
}

/** Asks for the right to write to the public folders; needed on Android below version 13 only. */
export async function requestStoragePermission(): Promise<boolean> {
  if (Platform.OS !== 'android') return true;
  const answer = await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE');
  return answer === 'granted';
}

function makeDirectory(directory: Directory): Directory {
  if (directory.exists) return directory;
  return makeDirectory(directory.parentDirectory).createDirectory(directory.name);
}

function makeFile(path: string): File {
  const file = toFile(path);
  if (file.exists) return file;
  // In the public folders a file can be made through its folder only.
  return makeDirectory(file.parentDirectory).createFile(file.name, null);
}

export async function readFile(path: string, encoding: FileEncoding = 'utf8'): Promise<string> {
  return encoding === 'base64' ? toFile(path).base64() : toFile(path).text();
}

export const readBytes = (path: string): Promise<Uint8Array> => toFile(path).bytes();

/** Creates or replaces the file; bytes are written as they are. */
export async function writeFile(
  path: string,
  data: string | Uint8Array,
  encoding: FileEncoding = 'utf8',
): Promise<void> {
  makeFile(path).write(data, { encoding });
}

export const fileExists = async (path: string): Promise<boolean> => toFile(path).exists;

export async function deleteFile(path: string): Promise<void> {
  toFile(path).delete();
}

export type StoredFile = {
  path: string;
  /** When it was last written, in milliseconds since 1970. */
  writtenAt: number;
};

/** The paths begin as the folder's own does: iOS knows some folders by two. */
const listFiles = (folder: string, entries: (Directory | File)[]): StoredFile[] =>
  entries.flatMap((entry) => {
    const path = `${folder}/${entry.name}`;
    return entry instanceof File
      ? { path, writtenAt: entry.modificationTime ?? Date.now() }
      : listFiles(path, entry.list());
  });

const isOwn = (entry: Directory | File) => entry instanceof File || entry.name === DOCUMENT_CACHE;

/** All that the app has put in the cache folder; the other folders there are the system's. */
export const listCacheFolder = async (): Promise<StoredFile[]> =>
  listFiles(cacheFolder, Paths.cache.list().filter(isOwn));

/** Deletes all of that. */
export async function clearCacheFolder(): Promise<void> {
  for (const entry of Paths.cache.list().filter(isOwn)) entry.delete();
}

let downloadCount = 0;

/** So many bytes tell what a file is. */
const START_LENGTH = 1024;

function readStart(file: File): Uint8Array {
  const handle = file.open();
  try {
    return handle.readBytes(START_LENGTH);
  } finally {
    handle.close();
  }
}

/**
 * Written piece by piece, and under another name until it is complete: half a file must not pass
 * for a whole one.
 */
async function writeStream(
  { path, check }: DownloadRequest,
  body: ReadableStream<Uint8Array> | null,
) {
  downloadCount += 1;
  const part = makeFile(`${path}.${downloadCount}.part`);
  try {
    part.write('');
    const reader = body?.getReader();
    for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
      part.write(piece.value, { append: true });
    }
    check?.(readStart(part));
    const file = toFile(path);
    if (file.exists) file.delete();
    part.rename(file.name);
  } catch (error) {
    if (part.exists) part.delete();
    throw error;
  }
}

/**
 * Stores the body of the answer under the path; any status but 2xx is a failure and stores nothing.
 */
export async function downloadFile(request: DownloadRequest): Promise<DownloadResponse> {
  const { url, path, headers, timeout, signal } = request;
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = setTimeout(abort, timeout);
  signal?.addEventListener('abort', abort);
  try {
    const response = await fetch(url, { headers, signal: controller.signal });
    if (!response.ok) throw new RefusedDownload(response.status);
    await writeStream(request, response.body);
    return { status: response.status, headers: Object.fromEntries(response.headers), path };
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}

/** Hands the file to an app that can show its type; rejects where there is none. */
export async function openFile(path: string, mimeType: string): Promise<void> {
  const file = toFile(path);
  if (Platform.OS === 'ios') {
    await Share.share({ url: file.uri });
    return;
  }
  const grantRead = 1;
  await startActivityAsync('android.intent.action.VIEW', {
    data: file.contentUri,
    type: mimeType,
    flags: grantRead,
  });
}
