import { Asset } from 'expo-asset';

export async function readAsset(asset: number): Promise<Uint8Array> {
  const response = await fetch(Asset.fromModule(asset).uri);
  if (!response.ok) throw new Error('The file is missing from the app.');
  return new Uint8Array(await response.arrayBuffer());
}
