import { isFileExist, readFromFile, removeFile, writeToFile } from '@/services/files/files';
import { toSegment } from '@/utils/toSegment';

import { getImage } from './pictures';

/** Picture ids come from articles, so special characters in them are escaped for the file name. */
const toFile = (imageId: string) => ({ fileId: toSegment(imageId) });

export const removeImageFile = async (imageId: string) => removeFile(toFile(imageId));

/** The picture as a data URI, from the device if it is stored there, otherwise from the service. */
export async function loadImageFile(imageId: string, signal?: AbortSignal): Promise<string> {
  const file = toFile(imageId);
  if (await isFileExist(file)) return readFromFile(file);
  const { Content, ContentType } = await getImage(imageId, signal);
  const fileData = `data:${ContentType};base64, ${Content}`;
  await writeToFile({ ...file, fileData });
  return fileData;
}
