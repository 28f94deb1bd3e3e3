import { useEffect, useState } from 'react';

import { configService } from '@/config/configService';
import { runOnNextFrame } from '@/platform/appLife';

import { AppShell } from './AppShell';
import { generateStore } from './generateStore';
import { storageEncryptionKey } from './storageEncryptionKey';

type RunningStore = ReturnType<typeof generateStore>;

let starting: Promise<RunningStore> | undefined;

/** Once for each run, however often the root is mounted: two starts would draw two keys. */
const startStore = () => (starting ??= storageEncryptionKey().then(generateStore));

export function AppRoot() {
  const [running, setRunning] = useState<RunningStore>();
  const [isReady, setReady] = useState(true);

  useEffect(() => {
    startStore().then(setRunning);
  }, []);

  // Another environment takes everything down; the fresh shell goes through its gates again.
  useEffect(
    () =>
      configService.addEnvChangeListener(() => {
        setReady(false);
        runOnNextFrame(() => setReady(true));
      }),
    [],
  );

  return running && isReady ? <AppShell {...running} /> : null;
}
