import { t } from '@/i18n/t';
import { showBiometricPrompt } from '@/platform/device/biometry';
import { isIOS } from '@/platform/device/device';
import { keyValueStore } from '@/platform/storage/keyValueStore';
import * as secureCredentials from '@/platform/storage/secureCredentials';
import { type DataOwner, toDataOwner } from '@/store/dataOwner';

const SERVICE = 'biometric_encryption';

/** Marks that credentials have been stored, so that the secure storage need not be read. */
const MARKER = 'tavrin/stored_credentials_email';

/**
 * Connects the stored user name with its account, which may have another address at the service.
 */
const ACCOUNT = 'tavrin/stored_credentials_account';

const describeAccount = (username: string, owner: DataOwner) => `${toDataOwner(username)} ${owner}`;

/** Keeps the credentials of the last successful sign-in; they replace those of the one before. */
export async function saveCredentials(
  username: string,
  password: string,
  accountEmail = username,
): Promise<void> {
  await secureCredentials.setCredentials(SERVICE, { username, password });
  await keyValueStore.setItems({
    [MARKER]: 'true',
    [ACCOUNT]: describeAccount(username, toDataOwner(accountEmail)),
  });
}

/**
 * Whether the user name was stored for this owner. After an interrupted sign-in the two can differ.
 */
export const isAccountOf = async (username: string, owner: DataOwner): Promise<boolean> =>
  (await keyValueStore.getItem(ACCOUNT)) === describeAccount(username, owner);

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
 * Returns the stored credentials, after a biometric check unless `protect` is false. If the check
 * fails, the promise rejects with its error, whose name says whether the user dismissed it.
 */
export async function getCredentials({ protect = true } = {}) {
  if (protect) await showPrompt();

  const credentials = await secureCredentials.getCredentials(SERVICE).catch(() => null);
  if (!credentials) throw new Error('The stored credentials cannot be read');
  return credentials;
}
