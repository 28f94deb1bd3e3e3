import { readAsset } from '@/platform/files/readAsset';

/**
 * Says which characters the codes of a document stand for whose Chinese, Japanese or Korean fonts
 * are not in it. There are 1.7 MB of such files, of which a document needs one or two.
 */
export async function readCharacterMap(file: string): Promise<Uint8Array> {
  const files = require.context('../../../node_modules/pdfjs-dist/cmaps', false, /\.bcmap$/);
  return readAsset(files(`./${file}`));
}
