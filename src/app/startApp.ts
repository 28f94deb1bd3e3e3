import { configService } from '@/config/configService';
import { loadFonts } from '@/theme/loadFonts';

import { generateStore } from './generateStore';
import { storageEncryptionKey } from './storageEncryptionKey';

type RunningStore = ReturnType<typeof generateStore>;

let starting: Promise<RunningStore> | undefined;

async function start() {
  const key = storageEncryptionKey();
  // Asked for now, they come while the device reads its storage. The shell waits for them.
  loadFonts().catch(() => {});
  void configService.preload();
  return generateStore(await key);
}

/** Builds the store once for each run, however often it is asked for: two would draw two keys. */
export function startApp(): Promise<RunningStore> {
  starting ??= start().catch((error: unknown) => {
    starting = undefined;
    throw error;
  });
  return starting;
}
