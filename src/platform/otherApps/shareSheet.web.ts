import { getPublicFolder, readFile, writeFile } from '../files/files';
import { copyText } from './clipboard';
import type { ShareOutcome, ShareRequest } from './shareSheet';

async function downloadCopy(path: string): Promise<void> {
  const name = path.slice(path.lastIndexOf('/') + 1);
  const data = await readFile(path, 'base64');
  await writeFile(`${await getPublicFolder('Download')}/${name}`, data, 'base64');
}

/** Opens the system's share sheet; a user who closes it is no failure. */
export async function openShareSheet(request: ShareRequest): Promise<ShareOutcome> {
  const { title, subject = title, message, url } = request;
  if (url?.startsWith('file://')) {
    await downloadCopy(url.slice('file://'.length));
    return 'shared';
  }
  if (!('share' in navigator)) {
    await copyText([message, url].filter(Boolean).join('\n'));
    return 'copied';
  }
  try {
    await navigator.share({ title: subject, text: message, url });
    return 'shared';
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return 'dismissed';
    throw error;
  }
}
