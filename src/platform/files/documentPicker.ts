import { getDocumentAsync } from 'expo-document-picker';

export type PickedDocument = {
  name: string;
  /** Where a copy of it lies in the app's cache folder. */
  path: string;
};

/** Lets the user choose one file of the type; null when they cancel. */
export async function pickDocument(mimeType: string): Promise<PickedDocument | null> {
  const picked = await getDocumentAsync({ type: mimeType, copyToCacheDirectory: true });
  const asset = picked.assets?.[0];
  return asset ? { name: asset.name, path: decodeURI(asset.uri).replace(/^file:\/\//, '') } : null;
}
