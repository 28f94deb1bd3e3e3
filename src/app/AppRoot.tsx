import { useEffect, useState } from 'react';

import { configService } from '@/config/configService';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { showAlert } from '@/platform/drawing/alert';
import { keepSplashScreen } from '@/platform/drawing/splashScreen';

import { AppShell } from './AppShell';
import { startApp } from './startApp';

void keepSplashScreen();

export function AppRoot() {
  const [running, setRunning] = useState<Awaited<ReturnType<typeof startApp>>>();
  const [isReady, setReady] = useState(true);

  useEffect(() => {
    const start = () => {
      startApp().then(setRunning, () => {
        // Without the key of the stored user there is no store, and without a store no app.
        showAlert(t('common.error.apiErrorTitle'), undefined, [
          { text: t('common.error.retry'), onPress: start },
        ]);
      });
    };
    start();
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
