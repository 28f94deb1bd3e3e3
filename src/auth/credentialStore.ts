import { t } from '@/i18n/t';
import { showBiometricPrompt } from '@/platform/device/biometry';
import { isIOS } from '@/platform/device/device';
import { keyValueStore } from '@/platform/storage/keyValueStore';
import * as secureCredentials from '@/platform/storage/secureCredentials';
import { reportFault } from '@/services/reportFault';
import { type DataOwner, toDataOwner } from '@/store/dataOwner';

/** The entry of the last sign-in, with which its user can also sign in offline. */
const SERVICE = 'biometric_encryption';

/** The entry that biometrics open. */
const PROTECTED = 'biometric_login';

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

/**
 * Lets biometrics open this account from now on, with the credentials of the last sign-in; null lets
 * them open none.
 */
export async function protectCredentials(owner: DataOwner): Promise<void> {
  try {
    const last = owner && (await secureCredentials.getCredentials(SERVICE));
    if (last && (await isAccountOf(last.username, owner))) {
      await secureCredentials.setCredentials(PROTECTED, last);
    } else await secureCredentials.removeCredentials(PROTECTED);
  } catch (error) {
    reportFault('protecting the credentials', error);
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
 * Returns the credentials that biometrics open, after the check, or with `protect` false those of
 * the last sign-in, without one. If the check fails, the promise rejects with its error, whose name
 * says whether the user dismissed it.
 */
export async function getCredentials({ protect = true } = {}) {
  if (protect) await showPrompt();

  const service = protect ? PROTECTED : SERVICE;
  const credentials = await secureCredentials.getCredentials(service).catch(() => null);
  if (!credentials) throw new Error('The stored credentials cannot be read');
  return credentials;
}
