import {
  createFilePath,
  isFileExist,
  readFromFile,
  removeFile,
  writeToFile,
} from '@/services/files/files';
import { getCallEnd } from '@/services/http/callEnd';
import { toSegment } from '@/utils/toSegment';

import { getImage } from './getImage';

/** Picture ids come from articles, so special characters in them are escaped for the file name. */
const toFile = (imageId: string) => ({ fileId: toSegment(imageId) });

export const getImagePath = (imageId: string) => createFilePath(toFile(imageId).fileId);

export const removeImageFile = async (imageId: string) => removeFile(toFile(imageId));

/** The picture as a data URI, if it is kept on the device. */
export async function readImageFile(imageId: string): Promise<string | undefined> {
  const file = toFile(imageId);
  return (await isFileExist(file)) ? readFromFile(file) : undefined;
}

async function fetchImageFile(imageId: string, signal?: AbortSignal): Promise<string> {
  const { Content, ContentType } = await getImage(imageId, signal);
  const fileData = `data:${ContentType};base64, ${Content}`;
  await writeToFile({ ...toFile(imageId), fileData });
  return fileData;
}

/** The picture as a data URI, from the device if it is stored there, otherwise from the service. */
export const loadImageFile = async (imageId: string, signal?: AbortSignal): Promise<string> =>
  (await readImageFile(imageId)) ?? fetchImageFile(imageId, signal);

/** The picture as the service has it now. In offline mode, the one on the device is the newest. */
export async function renewImageFile(imageId: string): Promise<string> {
  try {
    return await fetchImageFile(imageId);
  } catch (error) {
    const kept = getCallEnd(error) === 'unreachable' ? await readImageFile(imageId) : undefined;
    if (kept === undefined) throw error;
    return kept;
  }
}
