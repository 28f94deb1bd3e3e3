import { t } from '@/i18n/t';
import { showBiometricPrompt } from '@/platform/device/biometry';
import { isIOS } from '@/platform/device/device';
import { keyValueStore } from '@/platform/storage/keyValueStore';
import * as secureCredentials from '@/platform/storage/secureCredentials';

const SERVICE = 'biometric_encryption';

/** Tells that credentials have been stored, without a look into the secure storage. */
const MARKER = 'tavrin/stored_credentials_email';

/** Keeps the credentials of the last successful sign-in; they replace those of the one before. */
export async function saveCredentials(username: string, password: string): Promise<void> {
  await secureCredentials.setCredentials(SERVICE, { username, password });
  await keyValueStore.setItems({ [MARKER]: 'true' });
}

export async function hasCredentials(): Promise<boolean> {
  try {
    return Boolean(await keyValueStore.getItem(MARKER));
  } catch {
    return false;
  }
}

const showPrompt = () =>
  showBiometricPrompt(
    isIOS
      ? { description: t('biometrics.promptMessage.ios'), passcodeFallback: false }
      : {
          title: t('biometrics.promptTitle'),
          description: t('biometrics.promptMessage.android'),
        },
  );

/**
 * Gives the stored credentials, after a biometric check unless `protect` is false. A check that
 * fails rejects with its own failure, whose name tells whether the user dismissed it.
 */
export async function getCredentials({ protect = true } = {}) {
  if (protect) await showPrompt();

  const credentials = await secureCredentials.getCredentials(SERVICE).catch(() => null);
  if (!credentials) throw new Error(t('biometrics.authGenericMessage'));
  return credentials;
}
