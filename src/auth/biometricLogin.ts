import { getStore } from '@/hub/appStore';
import { type DataOwnerRoot, getDataOwner } from '@/store/dataOwner';
import type { SettingsRoot } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { getOwn } from '@/utils/getOwn';

import { protectCredentials } from './credentialStore';

type State = SettingsRoot & DataOwnerRoot;

const getChoices = ({ settings }: SettingsRoot) =>
  settings.values[SettingsKeys.useBiometricLogin] ?? {};

const getAccount = (state: State) => getDataOwner(state) ?? '';

/** Whether the user signs in with biometrics; undefined until the user has been asked. */
export const getBiometricChoice = (state: State) => getOwn(getChoices(state), getAccount(state));

/** Whether anybody signs in with biometrics on this device. */
export const isBiometricLoginChosen = (state: SettingsRoot) =>
  Object.values(getChoices(state)).includes(true);

/**
 * Stores the user's choice. As the device does not tell its users apart, biometrics open only one
 * account; whoever had chosen them before is asked again.
 */
export function chooseBiometricLogin(isChosen: boolean) {
  const { dispatch, getState } = getStore();
  const state: State = getState();
  const others = Object.entries(getChoices(state)).filter(([, isOn]) => !(isChosen && isOn));
  const value = { ...Object.fromEntries(others), [getAccount(state)]: isChosen };
  dispatch(setValue({ key: SettingsKeys.useBiometricLogin, value }));

  if (isChosen) void protectCredentials(getDataOwner(state));
  else if (!isBiometricLoginChosen(getState())) void protectCredentials(null);
}
