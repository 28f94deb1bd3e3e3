import 'fake-indexeddb/auto';

import { startService } from '../../../service/startService';
import { decodeBase64, getImageData, isSVGImage } from './dataUrls';
import {
  appCacheDirectory,
  getBlobData,
  isFileExist,
  readFromFile,
  removeFile,
  writeBase64File,
  writeToFile,
} from './files';
import { getFileName } from './getFileName';
import { jsonToCsv } from './jsonToCsv';
import { loadFileToDownloadFolder } from './publicFolders';

afterEach(() => jest.useRealTimers());

test('a file is written, read, found and removed', async () => {
  const file = { fileId: 'note.txt' };
  await writeToFile({ ...file, fileData: 'Größe: 5 €' });

  expect(await readFromFile({ fileName: `${appCacheDirectory}/note.txt` })).toBe('Größe: 5 €');
  expect(await isFileExist(file)).toBe(true);

  await removeFile(file);
  await removeFile(file);
  expect(await isFileExist(file)).toBe(false);
});

test('a file holds exactly the bytes that are written', async () => {
  const fileName = `${appCacheDirectory}/picture.png`;
  await writeBase64File(fileName, new Uint8Array([0, 137, 255]));
  expect(await readFromFile({ fileName, encoding: 'base64' })).toBe('AIn/');
  await writeToFile({ fileName, fileData: 'AIn/', encoding: 'base64' });
  expect(await readFromFile({ fileName, encoding: 'base64' })).toBe('AIn/');
});

test.each(['../x', 'a/b', 'a\\b', '..', ''])(
  '%j is no name in the cache folder',
  async (fileId) => {
    const refused = 'Not the name of a file';
    await expect(writeToFile({ fileId, fileData: 'x' })).rejects.toThrow(refused);
    await expect(readFromFile({ fileId })).rejects.toThrow(refused);
    await removeFile({ fileId });
  },
);

test('a text of several pieces is offered whole, whatever characters stand at their ends', async () => {
  const text = `${'a'.repeat(99_999)}😀${'é'.repeat(150_000)}`;
  const offer = jest.fn<string, [Blob]>(() => 'blob:file');
  Object.assign(URL, { createObjectURL: offer });
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation();

  await loadFileToDownloadFolder('prices.csv', text);
  const reader = new FileReader();
  reader.readAsText(offer.mock.calls[0]?.[0] ?? new Blob());
  await new Promise((resolve) => reader.addEventListener('load', resolve));
  expect(reader.result === text).toBe(true);
});

test('a download is stored under the path', async () => {
  const service = await startService();
  const fileName = `${appCacheDirectory}/answer`;
  const response = await getBlobData({ fileUrl: `${service.address}/control/requests`, fileName });
  await service.close();

  expect(response).toMatchObject({ status: 200, path: fileName });
  expect(await isFileExist({ fileName })).toBe(true);
});

test.each([
  [[{ a: 'A', b: 1.5, c: null }], false, 'a,b,c\r\n"A",1.5,""'],
  [[{ Date: '1 "st", May' }], false, 'Date\r\n"1 ""st"", May"'],
  [[{ '"A" Oil': 'C:\\' }], false, '"""A"" Oil"\r\n"C:\\"'],
  [
    [{ '=1+1': '=HYPERLINK("x")', b: '-0.5/-0.4', c: '@A1', d: '+A1' }],
    false,
    `"'=1+1",b,c,d\r\n"'=HYPERLINK(""x"")","'-0.5/-0.4","'@A1","'+A1"`,
  ],
  [
    [{ a: '-1,250.5', b: '+3%', c: '-', d: '-> Iraq', e: '1=1' }],
    false,
    'a,b,c,d,e\r\n"-1,250.5","+3%","-","-> Iraq","1=1"',
  ],
  [
    [{ a: 'two\nlines', list: [1, null], n: Number.NaN }],
    false,
    'a,list,n\r\n"two\\nlines","[1,""""]",null',
  ],
  [
    [
      { b: 1, 2024: 2 },
      { b: 3, c: 4 },
    ],
    false,
    '2024,b\r\n2,1\r\n"",3',
  ],
  [[{ Date_of: 1, Price_USD: 2, Volume: 3 }], true, 'Date_of,Price,Volume\r\n1,2,3'],
  [[], false, ''],
])('CSV of %j, short headers %s', (rows, shortHeaders, csv) => {
  expect(jsonToCsv(rows, shortHeaders)).toBe(csv);
});

test('exports carry the time in their names', () => {
  jest.useFakeTimers({ now: new Date(2024, 0, 5, 9, 3, 7) });
  expect(getFileName('chart-data', 'csv')).toBe('chart-data-2024015T090307.csv');
});

test('the data of pictures is read from data URLs', () => {
  const svg = `data:image/svg+xml;base64,${btoa('<svg><path/></svg>')}`;
  expect(isSVGImage(svg)).toBe(true);
  expect(isSVGImage('data:image/png;base64,AAAA')).toBe(false);
  expect(decodeBase64(svg)?.downloadData).toBe('<svg><path/></svg>');
  expect(decodeBase64(svg)?.previewData).toContain('fill: black');
  expect(decodeBase64('picture.png')).toBeNull();

  expect(getImageData('data:image/jpeg;base64,AAAA', 'jpeg')).toBe('AAAA');
  // Pictures are kept with a blank before their data.
  expect(getImageData('data:image/png;base64, AAAA', 'png')).toBe('AAAA');
  expect(decodeBase64(svg.replace(',', ', '))?.downloadData).toBe('<svg><path/></svg>');
  expect(() => getImageData('data:image/jpeg;base64,AAAA', 'png')).toThrow('No png image');
});
