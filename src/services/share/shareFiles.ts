import type { TextKey } from '@/i18n/textKeys';
import { isIOS } from '@/platform/device/device';
import type { FileEncoding } from '@/platform/files/files';
import { openShareSheet, type ShareOutcome } from '@/platform/otherApps/shareSheet';
import { getImageData, type ImageType } from '@/services/files/dataUrls';
import { eventHandler } from '@/services/files/eventHandler';
import { createFilePath, writeToFile } from '@/services/files/files';
import { getPermissions, loadFileToPictureFolder } from '@/services/files/publicFolders';
import { BottomOffset } from '@/theme/metrics';

const shareStoredFile = (path: string) => openShareSheet({ url: `file://${path}` });

/** Shares a file that is already on the device, and shows the user how that ended. */
export async function shareDownloadedFile(path: string): Promise<void> {
  try {
    if ((await shareStoredFile(path)) !== 'dismissed') eventHandler('common.fileDownloaded');
  } catch {
    eventHandler('common.error.fileDownloadedError');
  }
}

/** Shares a text as a file; returns nothing after a failure, which the user has been shown. */
export async function shareFileContent({
  filename,
  data,
}: {
  filename: string;
  data: string;
}): Promise<ShareOutcome | undefined> {
  try {
    await writeToFile({ fileId: filename, fileData: data });
    return await shareStoredFile(createFilePath(filename));
  } catch {
    eventHandler('common.error.failToShare');
    return undefined;
  }
}

type ImageFile = [name: string, data: string, type: ImageType, encoding: FileEncoding];

/** Returns nothing after a failure, which the user has been shown. */
async function shareImage(...[name, data, type, encoding]: ImageFile) {
  const fileId = `${name}.${type}`;
  try {
    await writeToFile({ fileId, fileData: getImageData(data, type), encoding });
    return await shareStoredFile(createFilePath(fileId));
  } catch {
    eventHandler('common.error.failToShare');
    return undefined;
  }
}

/**
 * Whether the image was shared. The user sees a notice after a failure, but not after cancelling.
 */
export const shareFileImageContent = async (...image: ImageFile): Promise<boolean> =>
  (await shareImage(...image)) === 'shared';

/** The notice stands higher, because lists of pictures have floating buttons. */
const tellAboveButtons = (key: TextKey) => eventHandler(key, BottomOffset.large);

/** Shares the image on iOS and saves it elsewhere; false when that failed. */
export async function exportAsImage(...image: ImageFile): Promise<boolean> {
  if (isIOS) {
    const outcome = await shareImage(...image);
    if (outcome === 'shared') tellAboveButtons('common.imageDownloaded');
    return outcome !== undefined;
  }
  try {
    if (!(await getPermissions())) throw new Error('No permission to write file');
    await loadFileToPictureFolder(...image);
    tellAboveButtons('common.imageDownloaded');
    return true;
  } catch {
    tellAboveButtons('common.error.imageDownloadedError');
    return false;
  }
}
