import { fetch } from 'expo/fetch';
import { Directory, File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import { PermissionsAndroid, Platform } from 'react-native';

/** "base64" data is Base64 text of the file's bytes. */
export type FileEncoding = 'utf8' | 'base64';

export type PublicFolder = 'Download' | 'Picture';

export interface DownloadRequest {
  url: string;
  /** Where the body is stored. */
  path: string;
  headers?: Record<string, string>;
  /** In milliseconds. */
  timeout: number;
  signal?: AbortSignal;
}

export interface DownloadResponse {
  status: number;
  headers: Record<string, string>;
  path: string;
}

const toPath = (directory: Directory) =>
  decodeURI(directory.uri)
    .replace(/^file:\/\//, '')
    .replace(/\/$/, '');

const toFile = (path: string) => new File(`file://${encodeURI(path)}`);

/** Paths of the app's own folders, without a slash at the end. */
export const cacheFolder = toPath(Paths.cache);
export const documentsFolder = toPath(Paths.document);

/** Path of the device's public folder of that kind; on iOS that is the app's documents. */
export async function getPublicFolder(folder: PublicFolder): Promise<string> {
  if (Platform.OS === 'ios') return documentsFolder;
  // Android keeps one storage for each of the device's users, numbered as in the app's own paths.
  const user = /^\/data\/user\/(\d+)\//.exec(documentsFolder)?.[1] ?? '0';
  return `/storage/emulated/${user}/${folder === 'Download' ? 'Download' : 'Pictures'}`;
}

/** Asks for the right to write to the public folders, which Android gave up asking for in 13. */
export async function requestStoragePermission(): Promise<boolean> {
  const answer = await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE');
  return answer === 'granted';
}

export async function readFile(path: string, encoding: FileEncoding = 'utf8'): Promise<string> {
  return encoding === 'base64' ? toFile(path).base64() : toFile(path).text();
}

/** Creates or replaces the file. */
export async function writeFile(
  path: string,
  data: string,
  encoding: FileEncoding = 'utf8',
): Promise<void> {
  const file = toFile(path);
  file.create({ intermediates: true, overwrite: true });
  file.write(data, { encoding });
}

export const fileExists = async (path: string): Promise<boolean> => toFile(path).exists;

export async function deleteFile(path: string): Promise<void> {
  toFile(path).delete();
}

/** Stores the body of the answer under the path, whatever its status. */
export async function downloadFile(request: DownloadRequest): Promise<DownloadResponse> {
  const { url, path, headers, timeout, signal } = request;
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = setTimeout(abort, timeout);
  signal?.addEventListener('abort', abort);
  try {
    const response = await fetch(url, { headers, signal: controller.signal });
    const file = toFile(path);
    file.create({ intermediates: true, overwrite: true });
    file.write(await response.bytes());
    return { status: response.status, headers: Object.fromEntries(response.headers), path };
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}

/** Opens the file in another app that can show its type, or in the system's preview. */
export async function openFile(path: string, mimeType: string): Promise<void> {
  const file = toFile(path);
  if (Platform.OS === 'ios') {
    await shareAsync(file.uri, { mimeType });
    return;
  }
  const readPermission = 1;
  await startActivityAsync('android.intent.action.VIEW', {
    data: file.contentUri,
    type: mimeType,
    flags: readPermission,
  });
}
