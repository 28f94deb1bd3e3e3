import { isIOS } from '@/platform/device/device';
import { eventHandler } from '@/services/files/eventHandler';
import { getFileName } from '@/services/files/getFileName';
import { loadFileToDownloadFolder } from '@/services/files/publicFolders';

import { shareFileContent } from './shareFiles';

type CsvFile = { fileName: string; fileExtension?: string };

/**
 * Excel reads a CSV file in the old character set of its country unless a mark says that it is
 * Unicode, and would garble a Chinese name. Files of plain letters go without the mark, because
 * scripts may read them by the name of their first column.
 */
const markAsUnicode = (csv: string) => (/[\u0080-\uFFFF]/.test(csv) ? `\uFEFF${csv}` : csv);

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
  const text = fileExtension === 'csv' ? markAsUnicode(data) : data;
  const isSaved = await save(getFileName(fileName, fileExtension), text);
  (isSaved ? onSuccess : onFailure)?.();
}
