import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { RehydrateAction } from '../persistence/rehydrate';
import { logout } from '../user/slice';
import { write } from '../write';
import { defaultMenuConfigConstant, type MenuConfigItem, readMenuConfig } from './menuConfig';
import type { BffMenuItem } from './types';

/** Whether the user may open the page of refinery outages, and where it is. */
export type OutageConfig = { route: string; isAuthorized: boolean };

export type ChatDisclaimer = {
  disclaimerAcceptance: boolean;
  chatContentTypes: string[];
  /** The sector of the chat that has begun, and what its page needs to go on with it. */
  sector?: string;
  conversation?: unknown;
  /** What is typed for the next question. */
  question?: string;
};

export type MenuState = {
  /** The top menu of the user. */
  items: BffMenuItem[];
  error: unknown;
  isLoading: boolean;
  /** They could not be loaded, and may be missing until they are. */
  lacksItems: boolean;
  /** The user's bottom bar. */
  menuConfig: MenuConfigItem[];
  /** The bottom bar that a reset brings back. */
  defaultMenuConfig: MenuConfigItem[];
  outageConfig: OutageConfig;
  vaveZE: ChatDisclaimer;
  featureLevelItems: { code: string }[];
  /** They have not been loaded, or not when they were last asked for: some may be missing. */
  lacksFeatureLevelItems: boolean;
};

declare module '@/store/slices' {
  interface Slices {
    menu: MenuState;
  }
}

const initialState: MenuState = {
  items: [],
  error: null,
  isLoading: false,
  lacksItems: false,
  menuConfig: defaultMenuConfigConstant,
  defaultMenuConfig: defaultMenuConfigConstant,
  outageConfig: { route: '', isAuthorized: false },
  vaveZE: { disclaimerAcceptance: false, chatContentTypes: [] },
  featureLevelItems: [],
  lacksFeatureLevelItems: true,
};

const menuSlice = createSlice({
  name: 'menu',
  initialState,
  reducers: {
    'fetch-menu': {
      reducer(state, _action: PayloadAction<{ silent: boolean }>) {
        state.error = null;
        state.isLoading = true;
      },
      prepare: ({ silent = false }: { silent?: boolean } = {}) => ({ payload: { silent } }),
    },
    'fetch-menu-success'(
      state,
      { payload }: PayloadAction<{ menuData: BffMenuItem[]; defaultMenuConfig: MenuConfigItem[] }>,
    ) {
      state.items = payload.menuData;
      state.isLoading = false;
      state.lacksItems = false;
      if (payload.defaultMenuConfig.length > 0) state.defaultMenuConfig = payload.defaultMenuConfig;
    },
    'fetch-menu-fail'(state, { payload }: PayloadAction<unknown>) {
      state.error = payload;
      state.isLoading = false;
      state.lacksItems = true;
    },
    'set-menu-config'(
      state,
      { payload }: PayloadAction<{ config?: MenuConfigItem[]; logAnalytics?: boolean }>,
    ) {
      if (payload.config?.length) state.menuConfig = payload.config;
    },
    'set-menu-analytics-loader'(state, { payload }: PayloadAction<boolean>) {
      state.isLoading = payload;
    },
    'update-outage-config'(state, { payload }: PayloadAction<OutageConfig>) {
      state.outageConfig = payload;
    },
    'fetch-feature-level-entitlement'(state) {
      state.lacksFeatureLevelItems = true;
    },
    'set-feature-level-entitlement'(
      state,
      { payload }: PayloadAction<{ items: MenuState['featureLevelItems'] }>,
    ) {
      state.featureLevelItems = payload.items;
      state.lacksFeatureLevelItems = false;
    },
    'set-chat-disclaimer'({ vaveZE }, { payload }: PayloadAction<Partial<ChatDisclaimer>>) {
      write(vaveZE, payload);
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, ({ menuConfig }): MenuState => ({ ...initialState, menuConfig }))
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): MenuState => {
        const stored = payload?.menu as Partial<MenuState> | undefined;
        return {
          ...initialState,
          menuConfig: readMenuConfig(stored?.menuConfig),
          defaultMenuConfig: readMenuConfig(stored?.defaultMenuConfig),
        };
      });
  },
});

export const {
  'fetch-menu': fetchMenu,
  'fetch-menu-success': fetchMenuSuccess,
  'fetch-menu-fail': fetchMenuFail,
  'set-menu-config': setMenuConfig,
  'set-menu-analytics-loader': setMenuAnalyticsLoader,
  'update-outage-config': updateOutageConfig,
  'fetch-feature-level-entitlement': fetchFeatureLevelEntitlement,
  'set-feature-level-entitlement': setFeatureLevelEntitlement,
  'set-chat-disclaimer': setChatData,
} = menuSlice.actions;

export const menuReducer = menuSlice.reducer;
