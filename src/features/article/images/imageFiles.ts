import { isFileExist, readFromFile, removeFile, writeToFile } from '@/services/files/files';
import { toSegment } from '@/utils/toSegment';

import { getImage } from './getImage';

/** Picture ids come from articles, so special characters in them are escaped for the file name. */
const toFile = (imageId: string) => ({ fileId: toSegment(imageId) });

export const removeImageFile = async (imageId: string) => removeFile(toFile(imageId));

/** The picture as a data URI, if it is kept on the device. */
export async function readImageFile(imageId: string): Promise<string | undefined> {
  const file = toFile(imageId);
  return (await isFileExist(file)) ? readFromFile(file) : undefined;
}

/** The picture as a data URI, from the device if it is stored there, otherwise from the service. */
export async function loadImageFile(imageId: string, signal?: AbortSignal): Promise<string> {
  const kept = await readImageFile(imageId);
  if (kept !== undefined) return kept;
  const { Content, ContentType } = await getImage(imageId, signal);
  const fileData = `data:${ContentType};base64, ${Content}`;
  await writeToFile({ ...toFile(imageId), fileData });
  return fileData;
}
