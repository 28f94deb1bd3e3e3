import { Asset } from 'expo-asset';

import { readBytes, uriToPath } from './files';

/** The bytes of a file that comes with the app. */
export async function readAsset(asset: number): Promise<Uint8Array> {
  const { localUri } = await Asset.fromModule(asset).downloadAsync();
  if (!localUri) throw new Error('The file is missing from the app.');
  return readBytes(uriToPath(localUri));
}
