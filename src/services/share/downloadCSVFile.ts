import { isIOS } from '@/platform/device/device';
import { eventHandler } from '@/services/files/eventHandler';
import { getFileName } from '@/services/files/getFileName';
import { loadFileToDownloadFolder } from '@/services/files/publicFolders';

import { shareFileContent } from './shareFiles';

type CsvFile = { fileName: string; fileExtension?: string };

async function save(filename: string, data: string) {
  if (isIOS) return (await shareFileContent({ filename, data })) === 'shared';
  const isSaved = await loadFileToDownloadFolder(filename, data).catch(() => false);
  if (!isSaved) eventHandler('common.error.fileDownloadedError');
  return isSaved;
}

/** Shares the text as a file on iOS and saves it elsewhere; calls one of the two when done. */
export async function downloadCSVFile(
  data: string,
  { fileName, fileExtension }: CsvFile,
  onSuccess?: () => void,
  onFailure?: () => void,
): Promise<void> {
  const isSaved = await save(getFileName(fileName, fileExtension), data);
  (isSaved ? onSuccess : onFailure)?.();
}
