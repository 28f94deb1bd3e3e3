import { createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { updateFiltersFail } from '@/features/news/slice';
import { briefings } from '@/features/news/spotlights/briefings';
import { spotlights } from '@/features/news/spotlights/spotlights';
import type { RehydrateAction } from '@/store/persistence/rehydrate';

import type { Alert, DeliveryMethods, NewsAlertInput, NewsAlertType } from './types';

/** What a new alert is made with. */
export type AlertOptions = DeliveryMethods & {
  activeTab: NewsAlertInput['frequency'];
  languages: string[];
};

export type AlertsState = {
  /** The user's alerts. */
  data: Alert[];
  isListLoading: boolean;
  /** The alert of the list on screen is being looked for, made or deleted. */
  isLoading: boolean;
  /** The alert with the filters now on screen; empty when there is none. */
  newsInstantAlertId: Alert['Id'];
  alertOptions: AlertOptions;
};

/** The list that an alert belongs to, with what narrows that list from outside. */
export type AlertPlace = Pick<NewsAlertInput, 'keySector' | 'isFromAnalyticsResearch'> & {
  sector?: NewsAlertInput['keySector'];
};

type AlertCheck = AlertPlace & { from: NewsAlertType };
type AlertDeletion = AlertPlace & { id: Alert['Id']; from?: NewsAlertType };
type AlertFailure = { id: Alert['Id']; error: unknown };

const defaultOptions: AlertOptions = {
  activeTab: 'Instant',
  pushNotification: true,
  webNotification: false,
  email: false,
  languages: [],
};

const initialState: AlertsState = {
  data: [],
  isListLoading: false,
  isLoading: false,
  newsInstantAlertId: '',
  alertOptions: defaultOptions,
};

/** A price symbol, as far as an alert on it names it. */
export type AlertSymbol = { Symbol: string; Description?: string };

const alertsSlice = createSlice({
  name: 'alerts',
  initialState,
  reducers: {
    'fetch-alerts': {
      prepare: ({ silent = false }: { silent?: boolean } = {}) => ({ payload: { silent } }),
      reducer(state, _action: PayloadAction<{ silent: boolean }>) {
        state.isListLoading = true;
      },
    },
    'fetch-alerts-success'(state, { payload }: PayloadAction<Alert[]>) {
      state.data = payload;
      state.isListLoading = false;
    },
    'fetch-alerts-fail'(state, _action: PayloadAction<unknown>) {
      state.isListLoading = false;
    },

    /** Has an alert made on a price, or taken back; nothing happens where it is so already. */
    'set-price-alert'(
      _state,
      _action: PayloadAction<{ symbol: AlertSymbol; isAlerted: boolean }>,
    ) {},

    'check-alert-exist': {
      prepare: (from: NewsAlertType = 'news', place: AlertPlace = {}) => ({
        payload: { from, ...place },
      }),
      reducer(state, _action: PayloadAction<AlertCheck>) {
        state.isLoading = true;
      },
    },
    'check-alert-success'(state, { payload: [alert] }: PayloadAction<Alert[]>) {
      state.newsInstantAlertId = alert?.Id ?? '';
      state.isLoading = false;
    },
    'check-alert-fail': stop,

    'add-alert'(
      state,
      _action: PayloadAction<AlertPlace & { type: NewsAlertType; name?: string }>,
    ) {
      state.isLoading = true;
    },
    'add-alert-success'(state, { payload }: PayloadAction<Alert>) {
      state.data.push(payload);
      state.isLoading = false;
    },
    'add-alert-fail': stop,

    'delete-alert'(state, _action: PayloadAction<AlertDeletion>) {
      state.isLoading = true;
    },
    'delete-alert-success'(state, { payload: { id } }: PayloadAction<Pick<AlertDeletion, 'id'>>) {
      state.data = state.data.filter(({ Id }) => Id !== id);
      state.isLoading = false;
    },
    'delete-alert-fail'(state, _action: PayloadAction<AlertFailure>) {
      state.isLoading = false;
    },

    'set-default-options'(state) {
      state.alertOptions = { ...defaultOptions, languages: state.alertOptions.languages };
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): AlertsState => ({
        ...initialState,
        ...(payload?.alerts as Partial<AlertsState> | undefined),
        isListLoading: false,
        alertOptions: defaultOptions,
      }))
      // A look for an alert waits for the facets of its list, which then will not come.
      .addMatcher(
        isAnyOf(
          updateFiltersFail,
          spotlights.actions.updateFiltersFail,
          briefings.actions.updateFiltersFail,
        ),
        (state) => {
          state.isLoading = false;
        },
      );
  },
});

function stop(state: AlertsState, _action: PayloadAction<unknown>) {
  state.isLoading = false;
}

export const {
  'fetch-alerts': fetchAlerts,
  'fetch-alerts-success': fetchAlertsSuccess,
  'fetch-alerts-fail': fetchAlertsFail,
  'set-price-alert': setPriceAlert,
  'check-alert-exist': checkAlert,
  'check-alert-success': checkAlertSuccess,
  'check-alert-fail': checkAlertFail,
  'add-alert': addAlert,
  'add-alert-success': addAlertSuccess,
  'add-alert-fail': addAlertFail,
  'delete-alert': deleteAlert,
  'delete-alert-success': deleteAlertSuccess,
  'delete-alert-fail': deleteAlertFail,
  'set-default-options': setDefaultAlertOptions,
} = alertsSlice.actions;

export const alertsReducer = alertsSlice.reducer;

export type AlertsRoot = { alerts: AlertsState };

export const getAlertsData = ({ alerts }: AlertsRoot) => alerts.data;
export const isAlertListLoading = ({ alerts }: AlertsRoot) => alerts.isListLoading;
export const newsInstantAlertId = ({ alerts }: AlertsRoot) => alerts.newsInstantAlertId;
export const getAlertsIsLoading = ({ alerts }: AlertsRoot) => alerts.isLoading;
export const getAlertOptions = ({ alerts }: AlertsRoot) => alerts.alertOptions;
