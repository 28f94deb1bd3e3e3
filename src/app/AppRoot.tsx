import { useEffect, useState } from 'react';

import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { configService } from '@/config/configService';
import { t } from '@/i18n/t';
import { expectLaunchLink } from '@/navigation/links/useCheckDeepLink';
import { runOnNextFrame } from '@/platform/device/appLife';
import { showAlert } from '@/platform/drawing/alert';
import { keepSplashScreen } from '@/platform/drawing/splashScreen';
import { LostKeyError } from '@/platform/storage/LostKeyError';

import { AppShell } from './AppShell';
import { startAgain } from './startAgain';
import { StartAgainScreen } from './StartAgainScreen';
import { startApp } from './startApp';

void keepSplashScreen();

export function AppRoot() {
  const [running, setRunning] = useState<Awaited<ReturnType<typeof startApp>>>();
  const [lostKey, setLostKey] = useState<LostKeyError>();
  const [isReady, setReady] = useState(true);

  useEffect(() => {
    const start = () => {
      startApp().then(setRunning, (error: unknown) => {
        if (error instanceof LostKeyError) return setLostKey(error);
        // Without the key of the stored user there is no store, and without a store no app.
        showAlert(t('common.error.apiErrorTitle'), undefined, [
          { text: t('common.error.retry'), onPress: start },
        ]);
      });
    };
    start();
  }, []);

  useEffect(expectLaunchLink, []);

  // After a change of environment the whole app is mounted again, and the new shell goes through
  // its gates.
  useEffect(
    () =>
      configService.addEnvChangeListener(() => {
        setReady(false);
        runOnNextFrame(() => setReady(true));
      }),
    [],
  );

  if (lostKey) {
    return (
      <StartAgainScreen onStartAgain={() => void lostKey.discard().then(() => startAgain())} />
    );
  }
  if (!running || !isReady) return null;
  return (
    <ErrorBoundary
      name="app"
      renderFallback={(retry) => (
        <StartAgainScreen onRetry={retry} onStartAgain={() => void startAgain(running.persistor)} />
      )}
    >
      <AppShell {...running} />
    </ErrorBoundary>
  );
}
