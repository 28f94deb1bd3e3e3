import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { DASHBOARD_TABS } from '@/hub/names';
import { LanguageOptions, type LanguageOption } from '@/i18n/languageOptions';
import type { AppLifeState } from '@/platform/device/appLife';

import type { RehydrateAction } from '../persistence/rehydrate';
import { SettingsKeys, type SettingsEntry, type SettingsValues } from './settingsKeys';

/** A column as its grid page reports it; what else the page sends is kept and sent back. */
export type GridColumnState = {
  colId: string;
  hide?: boolean;
  title?: string;
  [name: string]: unknown;
};

/** The choices of the person who uses the device; they outlive a sign-out. */
export type SettingsState = {
  /** The bottom tab or menu item that opens after sign-in. */
  startTab: string;
  language: LanguageOption;
  /** Unset while the appearance follows the device. */
  useDarkMode?: boolean;
  networkState: { connected: boolean };
  gridColumnStates?: Record<string, GridColumnState[]>;
  values: SettingsValues;
};

declare module '@/store/slices' {
  interface Slices {
    settings: SettingsState;
  }
}

const initialState: SettingsState = {
  startTab: DASHBOARD_TABS.News,
  language: LanguageOptions.English,
  networkState: { connected: true },
  gridColumnStates: {},
  values: { [SettingsKeys.fullScreenTable]: false },
};

/** The button column that every grid adds by itself. */
const menuColumn = 'context_menu';

const settingsSlice = createSlice({
  name: 'settings',
  initialState,
  reducers: {
    changeStartScreen(state, { payload }: PayloadAction<string>) {
      state.startTab = payload;
    },
    changeLanguage(state, { payload }: PayloadAction<LanguageOption>) {
      state.language = payload;
    },
    switchTheme(state, { payload }: PayloadAction<boolean | undefined>) {
      state.useDarkMode = payload;
    },
    setNetworkState(state, { payload }: PayloadAction<{ connected: boolean }>) {
      state.networkState = payload;
    },
    'set-grid-column-state'(
      state,
      { payload: { key, value = [] } }: PayloadAction<{ key: string; value?: GridColumnState[] }>,
    ) {
      state.gridColumnStates ??= {};
      state.gridColumnStates[key] = value.filter(({ colId }) => colId !== menuColumn);
    },
    'set-value'(state, { payload }: PayloadAction<SettingsEntry>) {
      state.values = { ...state.values, [payload.key]: payload.value };
    },
    /** Changes nothing here; effects that refresh data listen to it. */
    'app-state-change'(
      _state,
      _action: PayloadAction<{ appState: AppLifeState; prevAppState: AppLifeState }>,
    ) {},
  },
  extraReducers: (builder) => {
    builder.addCase(REHYDRATE, (_state, { payload }: RehydrateAction): SettingsState => {
      const restored = payload?.settings as SettingsState | undefined;
      if (!restored) return { ...initialState };
      return {
        ...restored,
        networkState: { connected: true },
        values: { ...restored.values, [SettingsKeys.fullScreenTable]: false },
      };
    });
  },
});

export const {
  changeStartScreen,
  changeLanguage,
  switchTheme,
  setNetworkState,
  'set-grid-column-state': setGridColumnState,
  'set-value': setValue,
  'app-state-change': toggleAppState,
} = settingsSlice.actions;

export const settingsReducer = settingsSlice.reducer;
