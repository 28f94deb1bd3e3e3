import { getOwn } from '@/utils/getOwn';

import type { RootWith } from '../slices';
import type { SettingsKey, SettingsValues } from './settingsKeys';
import type { SettingsState } from './slice';

export type SettingsRoot = RootWith<'settings'>;

export const getSettings = (state: SettingsRoot) => state.settings;
export const getStartTab = (state: SettingsRoot) => state.settings.startTab;
export const getUseDarkMode = (state: SettingsRoot) => state.settings.useDarkMode;
export const getNetworkState = (state: SettingsRoot) => state.settings.networkState;

/** Also reads the payload of a restored store, which can lack the slice. */
export const getLanguage = (state: { settings?: Partial<SettingsState> }) =>
  state.settings?.language ?? '';

export const getBooleanValue =
  (key: SettingsKey, defaultValue = false) =>
  ({ settings }: SettingsRoot): boolean =>
    Boolean(settings.values[key] ?? defaultValue);

/** The columns of a grid as the user has left them. */
export const getGridColumnState =
  (key: string) =>
  ({ settings }: SettingsRoot) =>
    getOwn(settings.gridColumnStates, key);

export const getNumberValue =
  (key: SettingsKey, defaultValue: number) =>
  ({ settings }: SettingsRoot): number => {
    const value: unknown = settings.values[key];
    return typeof value === 'number' ? value : defaultValue;
  };

export const getStringValue =
  <Key extends SettingsKey, Default extends SettingsValues[Key] | '' = ''>(
    key: Key,
    defaultValue?: Default,
  ) =>
  ({ settings }: SettingsRoot) => {
    const value = settings.values[key];
    return value === undefined ? (defaultValue ?? '') : value;
  };
