import { createStore, del, delMany, entries, get, keys, set } from 'idb-keyval';

import { nextTask } from '../device/nextTask';
import type {
  DownloadRequest,
  DownloadResponse,
  FileEncoding,
  PublicFolder,
  StoredFile,
} from './files';
import { RefusedDownload } from './RefusedDownload';

const store = createStore('tavrin-files', 'files');
/** When each file was last written. */
const times = createStore('tavrin-file-times', 'times');

export const uriToPath = (uri: string): string => decodeURIComponent(uri.replace(/^file:\/\//, ''));

/** Paths of the app's own folders, without a slash at the end. */
export const cacheFolder = '/cache';
export const documentsFolder = '/documents';

const publicFolders: Record<PublicFolder, string> = { Download: '/download', Picture: '/pictures' };

const isPublic = (path: string) =>
  Object.values(publicFolders).some((folder) => path.startsWith(`${folder}/`));

/** Path of the browser's downloads: what is written there reaches the user as a download. */
export const getPublicFolder = async (folder: PublicFolder): Promise<string> =>
  publicFolders[folder];

/** Asks for the right to write to the public folders; needed on Android below version 13 only. */
export const requestStoragePermission = async (): Promise<boolean> => true;

function toBytes(data: string | Uint8Array, encoding: FileEncoding): Uint8Array<ArrayBuffer> {
  if (typeof data !== 'string') return new Uint8Array(data);
  return encoding === 'base64'
    ? Uint8Array.from(atob(data), (character) => character.charCodeAt(0))
    : new TextEncoder().encode(data);
}

function toBase64(bytes: Uint8Array): string {
  let binary = '';
  // One call cannot take as many arguments as a picture has bytes.
  for (let start = 0; start < bytes.length; start += 0x8000) {
    binary += String.fromCharCode(...bytes.subarray(start, start + 0x8000));
  }
  return btoa(binary);
}

export async function readBytes(path: string): Promise<Uint8Array<ArrayBuffer>> {
  const bytes = await get<Uint8Array<ArrayBuffer>>(path, store);
  if (!bytes) throw new Error(`No such file: ${path}`);
  return bytes;
}

/** So many characters are encoded at a time. */
const PIECE_LENGTH = 100_000;

/** The text in UTF-8. The screen does not wait while megabytes of it are encoded. */
async function toBlob(text: string): Promise<Blob> {
  const pieces: Blob[] = [];
  for (let start = 0, end = 0; start < text.length; start = end) {
    if (start > 0) await nextTask();
    end = start + PIECE_LENGTH;
    // A character of two units, such as an emoji, is not cut in half.
    if ((text.codePointAt(end - 1) ?? 0) > 0xffff) end += 1;
    pieces.push(new Blob([text.slice(start, end)]));
  }
  return new Blob(pieces);
}

function offerDownload(path: string, data: Blob) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(data);
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  // The browser reads the data after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60000);
}

async function writeBytes(path: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
  if (isPublic(path)) {
    offerDownload(path, new Blob([bytes]));
    return;
  }
  await set(path, Date.now(), times);
  await set(path, bytes, store);
}

export async function readFile(path: string, encoding: FileEncoding = 'utf8'): Promise<string> {
  const bytes = await readBytes(path);
  return encoding === 'base64' ? toBase64(bytes) : new TextDecoder().decode(bytes);
}

/** Creates or replaces the file; bytes are written as they are. */
export async function writeFile(
  path: string,
  data: string | Uint8Array,
  encoding: FileEncoding = 'utf8',
): Promise<void> {
  if (typeof data === 'string' && encoding === 'utf8' && isPublic(path)) {
    offerDownload(path, await toBlob(data));
  } else await writeBytes(path, toBytes(data, encoding));
}

export const fileExists = async (path: string): Promise<boolean> =>
  (await get(path, store)) !== undefined;

export async function deleteFile(path: string): Promise<void> {
  if (!(await fileExists(path))) throw new Error(`No such file: ${path}`);
  await del(path, store);
  await del(path, times);
}

const listCachePaths = async () =>
  (await keys<string>(store)).filter((path) => path.startsWith(`${cacheFolder}/`));

/** Deletes every file that stands in the cache folder now. */
export async function clearCacheFolder(): Promise<void> {
  const paths = await listCachePaths();
  await Promise.all([store, times].map((from) => delMany(paths, from)));
}

/** All that the app has put in the cache folder. */
export async function listCacheFolder(): Promise<StoredFile[]> {
  const paths = await listCachePaths();
  const writtenAt = new Map(await entries<string, number>(times));
  return paths.map((path) => ({ path, writtenAt: writtenAt.get(path) ?? 0 }));
}

/**
 * Stores the body of the answer under the path; any status but 2xx is a failure and stores nothing.
 */
export async function downloadFile(request: DownloadRequest): Promise<DownloadResponse> {
  const { url, path, headers, timeout, signal, check } = request;
  const signals = [AbortSignal.timeout(timeout), signal].filter((given) => given !== undefined);
  const response = await fetch(url, { headers, signal: AbortSignal.any(signals) });
  if (!response.ok) throw new RefusedDownload(response.status);
  const bytes = new Uint8Array(await response.arrayBuffer());
  check?.(bytes);
  await writeBytes(path, bytes);
  return { status: response.status, headers: Object.fromEntries(response.headers), path };
}

/** Hands the file to an app that can show its type: here, as a download. */
export async function openFile(path: string, _mimeType: string): Promise<void> {
  offerDownload(path, new Blob([await readBytes(path)]));
}
