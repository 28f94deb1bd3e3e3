import { loadFonts } from '@/platform/fonts';
import { fontFiles } from '@/theme/fonts';

import { generateStore } from './generateStore';
import { storageEncryptionKey } from './storageEncryptionKey';

type RunningStore = ReturnType<typeof generateStore>;

let starting: Promise<RunningStore> | undefined;

async function start() {
  // Text in the system's type is better than no text.
  const fontsLoaded = loadFonts(fontFiles).catch(() => {});
  const running = generateStore(await storageEncryptionKey());
  await fontsLoaded;
  return running;
}

/** Builds the store once for each run, however often the root is mounted: two would draw two keys. */
export function startApp(): Promise<RunningStore> {
  starting ??= start().catch((error: unknown) => {
    starting = undefined;
    throw error;
  });
  return starting;
}
