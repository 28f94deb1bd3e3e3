import { AppConstants } from '@/constants/appConstants';
import { isIOS, osVersion } from '@/platform/device/device';
import {
  documentsFolder,
  type FileEncoding,
  getPublicFolder,
  type PublicFolder,
  requestStoragePermission,
  writeFile,
} from '@/platform/files/files';

import { getImageData, type ImageType } from './dataUrls';
import { joinFileName } from './files';

const getAppFolder = async (folder: PublicFolder) => `${await getPublicFolder(folder)}/halvorn`;

/** Whether the app may write files to the folders that other apps see. Asks the user if it must. */
export const getPermissions = async (): Promise<boolean> =>
  Number.parseFloat(osVersion) >= AppConstants.EXTERNAL_STORAGE_PERMISSION_REMOVED_API_LEVEL ||
  requestStoragePermission();

export const getDownloadDir = async (): Promise<string> =>
  isIOS ? documentsFolder : getAppFolder('Download');

/** False, with nothing written, when the user does not allow it. */
export async function loadFileToDownloadFolder(
  name: string,
  data: string,
  encoding: FileEncoding = 'utf8',
): Promise<boolean> {
  if (!(await getPermissions())) return false;
  await writeFile(joinFileName(await getAppFolder('Download'), name), data, encoding);
  return true;
}

/** Saves an image for the gallery. The caller has asked for the permission. */
export async function loadFileToPictureFolder(
  name: string,
  data: string,
  type: ImageType,
  encoding: FileEncoding,
): Promise<void> {
  const folder = await getAppFolder('Picture');
  const image = getImageData(data, type);
  const path = joinFileName(folder, `${name}.${type}`);
  try {
    await writeFile(path, image, encoding);
  } catch {
    // A file with this name may belong to an earlier installation, and cannot be replaced.
    await writeFile(joinFileName(folder, `${name}${Date.now()}.${type}`), image, encoding);
  }
}
