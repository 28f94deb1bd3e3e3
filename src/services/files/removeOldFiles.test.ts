import { DOCUMENT_CACHE } from '@/platform/files/folderNames';

import { createFilePath, isFileExist, removeOldFiles, writeToFile } from './files';

test('on a phone, too, old files go from the cache and its folders, but not those to keep', async () => {
  const kept = createFilePath('storm');
  const files = [
    kept,
    `${createFilePath(DOCUMENT_CACHE)}/1/Größe 1.xlsx`,
    createFilePath('a b.csv'),
  ];
  for (const fileName of files) await writeToFile({ fileName, fileData: 'Text' });
  const look = () => Promise.all(files.map((fileName) => isFileExist({ fileName })));

  await removeOldFiles(0, []);
  expect(await look()).toEqual([true, true, true]);
  await removeOldFiles(Date.now() + 60_000, [kept]);
  expect(await look()).toEqual([true, false, false]);
});
