import type { PickedDocument } from './documentPicker';
import { cacheFolder, writeFile } from './files';

const chooseFile = (mimeType: string) =>
  new Promise<File | undefined>((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = mimeType;
    input.addEventListener('change', () => resolve(input.files?.[0]));
    input.addEventListener('cancel', () => resolve(undefined));
    input.click();
  });

/** Lets the user choose one file of the type; null when they cancel. */
export async function pickDocument(mimeType: string): Promise<PickedDocument | null> {
  const file = await chooseFile(mimeType);
  if (!file) return null;
  const path = `${cacheFolder}/picked/${file.name}`;
  const bytes = new Uint8Array(await file.arrayBuffer());
  await writeFile(path, bytes);
  return { name: file.name, path };
}
