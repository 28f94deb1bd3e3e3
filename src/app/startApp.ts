import { configService } from '@/config/configService';
import { loadFonts } from '@/theme/loadFonts';

import { generateStore } from './generateStore';
import { storageEncryptionKey } from './storageEncryptionKey';

type RunningStore = ReturnType<typeof generateStore>;

let starting: Promise<RunningStore> | undefined;

async function start() {
  const key = storageEncryptionKey();
  // Requested now, the fonts load while the device reads its storage. The shell waits for them.
  loadFonts().catch(() => {});
  void configService.preload();
  return generateStore(await key);
}

/**
 * Builds the store once for each run, even if called several times: two calls would create two
 * keys.
 */
export function startApp(): Promise<RunningStore> {
  starting ??= start().catch((error: unknown) => {
    starting = undefined;
    throw error;
  });
  return starting;
}
