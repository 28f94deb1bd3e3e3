import { isIOS } from '@/platform/device/device';
import { getFileName } from '@/services/files/getFileName';
import { loadFileToDownloadFolder } from '@/services/files/publicFolders';

import { shareFileContent } from './shareFiles';

type CsvFile = { fileName: string; fileExtension?: string };

const save = async (filename: string, data: string) =>
  isIOS
    ? (await shareFileContent({ filename, data })) === 'shared'
    : loadFileToDownloadFolder(filename, data).catch(() => false);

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
