import { pickDocument } from '@/platform/files/documentPicker';

import { readFromFile } from './files';

/** The content of a JSON text file that the user picks; nothing when the user picks none. */
export async function importStateFromFile(): Promise<unknown> {
  const document = await pickDocument('text/plain');
  if (!document) return undefined;
  return JSON.parse(await readFromFile({ fileName: document.path }));
}
