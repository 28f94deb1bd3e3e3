import { createAction, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { RehydrateAction } from '@/store/persistence/rehydrate';
import type { RootWith } from '@/store/slices';
import { isUpdateFiltersFail } from '@/store/updateFiltersFail';
import { logout } from '@/store/user/slice';
import { write } from '@/store/write';

import { getListKey } from './alertLists';
import { type AlertOptions, defaultOptions, getDefaultTime, getOptionsOf } from './alertOptions';
import { findShown } from './alertRecord';
import type {
  Alert,
  AlertForm,
  AlertId,
  AlertInput,
  AlertList,
  AlertReport,
  AlertSymbol,
} from './types';

export type AlertStatus = 'all' | 'active' | 'pause';

/** The alert that matches the filters of a list, and the subject that the list had then. */
export type InstantAlert = { id: AlertId; subject: string };

type OpenedAlert = { alert: Alert; searchName: string; alertOptions: AlertOptions };

type EditedAlert = Pick<AlertsState, 'searchName' | 'alertOptions' | 'opened'>;

export type AlertsState = {
  /** The user's alerts. */
  data: Alert[];
  /** They have been read on this device, so that none of them is missing. */
  isRead: boolean;
  isListLoading: boolean;
  error: unknown;
  /** How many alerts are being made or deleted. */
  changeCount: number;
  /** The alerts that are being changed or deleted, by their ids. */
  loaders: Record<AlertId, true>;
  editMode: boolean;
  filter: AlertStatus;
  /** The changes that a sign-out has stopped: the presses by their alerts, the forms beside them. */
  unsaved: Record<string, AlertChange>;

  /** The label and the options of the alert that is being edited. */
  searchName: string;
  alertOptions: AlertOptions;
  /** The same as they were when its sheet opened, if it is a stored one. */
  opened: OpenedAlert | null;

  /** All by `getListKey`. */
  instantAlerts: Record<string, InstantAlert | undefined>;
  checks: Record<string, true>;
  /**
   * The subjects of those lists whose alerts have been checked since the last change of an alert.
   */
  checkedSubjects: Record<string, string>;
};

declare module '@/store/slices' {
  interface Slices {
    alerts: AlertsState;
  }
}

export type AlertsRoot = RootWith<'alerts'>;

const nothingRuns = {
  isListLoading: false,
  changeCount: 0,
  loaders: {},
  checks: {},
  checkedSubjects: {},
};

const initialState: AlertsState = {
  ...nothingRuns,
  data: [],
  isRead: false,
  error: null,
  editMode: false,
  filter: 'all',
  unsaved: {},
  searchName: '',
  alertOptions: defaultOptions,
  opened: null,
  instantAlerts: {},
};

type AlertFailure = { id: AlertId; error: unknown };
type AlertPress = {
  id: AlertId;
  /** For a press that a sign-out has stopped, and that is late since: the alert as it was then. */
  shown?: Alert;
};
type AlertPatch = AlertPress & { data: Partial<Alert> };
export type AlertUpdate = Pick<AlertInput, 'type' | 'onEnd'> & {
  id: AlertId;
  /** The tab of the search that the alert was made on. */
  routeName?: string;
  /** The sheet as it was when it opened. Only what differs from that is saved. */
  opened: AlertForm;
  edited: AlertForm;
};
/** The actions by which a user changes an alert. */
export type AlertChange =
  | PayloadAction<AlertInput, 'alerts/add-alert'>
  | PayloadAction<AlertUpdate, 'alerts/update-alert'>
  | PayloadAction<AlertPatch, 'alerts/patch-alert'>
  | PayloadAction<AlertPress, 'alerts/delete-alert'>;
type CheckMeta = { key: string; subject: string };

function endChange(state: AlertsState) {
  state.changeCount = Math.max(0, state.changeCount - 1);
  state.checkedSubjects = {};
}

/** What an alert was found for may no longer be what it watches. */
function forgetInstantAlert(state: AlertsState, id: AlertId) {
  for (const [key, instant] of Object.entries(state.instantAlerts)) {
    if (instant?.id === id) delete state.instantAlerts[key];
  }
}

const getFormKey = (id: AlertId) => `form ${id}`;

/** What the user does now takes the place of what waits since a sign-out. */
function startLoader(state: AlertsState, id: AlertId) {
  state.loaders[id] = true;
  delete state.unsaved[id];
}

/** A pause leaves a form that waits alone, but not another form or a deletion. */
function replaceForm(state: AlertsState, id: AlertId) {
  startLoader(state, id);
  delete state.unsaved[getFormKey(id)];
}

function endLoader(state: AlertsState, id: AlertId) {
  delete state.loaders[id];
  delete state.unsaved[id];
}

/** An option with a value of its kind. */
type OptionChange = {
  [Field in keyof AlertOptions]: [field: Field, value: AlertOptions[Field]];
}[keyof AlertOptions];

export const setAlertOption = createAction(
  'alerts/set-alert-option',
  (...[field, value]: OptionChange) => ({ payload: { field, value } }),
);

const alertsSlice = createSlice({
  name: 'alerts',
  initialState,
  reducers: {
    'fetch-alerts': {
      prepare: ({ silent = false }: { silent?: boolean } = {}) => ({ payload: { silent } }),
      reducer(state, { payload }: PayloadAction<{ silent: boolean }>) {
        // Nobody has asked for it, and somebody may be reading or editing the list.
        if (payload.silent && !state.error && (state.isRead || state.data.length > 0)) return;
        write(state, { isListLoading: true, error: null, editMode: false, loaders: {} });
      },
    },
    'fetch-alerts-success'(state, { payload }: PayloadAction<Alert[]>) {
      write(state, { data: payload, isRead: true, error: null, isListLoading: false });
    },
    'fetch-alerts-fail'(state, { payload }: PayloadAction<unknown>) {
      // Alerts that are known stay, and no failure is left for when the last one is deleted. If none are
      // known, the failure is shown only to whoever waits.
      const isShown = state.isListLoading && state.data.length === 0;
      write(state, { error: isShown ? payload : null, isListLoading: false });
    },

    /** Creates, resumes or deletes the alert for a price. Nothing happens if it is so already. */
    'set-price-alert'(
      _state,
      _action: PayloadAction<{ symbol: AlertSymbol; isAlerted: boolean }>,
    ) {},
    /** The same for a report. */
    'set-report-alert'(
      _state,
      _action: PayloadAction<{ report: AlertReport; isAlerted: boolean }>,
    ) {},

    'check-alert-exist'(state, { payload }: PayloadAction<AlertList>) {
      const key = getListKey(payload);
      state.checks[key] = true;
      // A press on the dark bell would make an alert with the facets that the list has now.
      if (payload.areFacetsComing && !state.instantAlerts[key]) delete state.checkedSubjects[key];
    },
    'check-alert-success': {
      prepare: (found: Alert[], meta: CheckMeta) => ({ payload: found, meta }),
      reducer(state, { payload, meta }: PayloadAction<Alert[], string, CheckMeta>) {
        const { key, subject } = meta;
        const alert = findShown(payload);
        delete state.checks[key];
        state.checkedSubjects[key] = subject;
        state.instantAlerts[key] = alert && { id: alert.Id, subject };
        if (!alert) return;
        // Another device may have created, paused or resumed it, and the next press depends on that.
        const known = state.data.find(({ Id }) => Id === alert.Id);
        if (known) known.IsDisabled = alert.IsDisabled ?? known.IsDisabled;
        else write(state, { data: [...state.data, alert] });
      },
    },
    'check-alert-fail': {
      prepare: (error: unknown, key: string) => ({ payload: error, meta: { key } }),
      reducer(state, { meta }: PayloadAction<unknown, string, { key: string }>) {
        delete state.checks[meta.key];
      },
    },

    'add-alert'(state, _action: PayloadAction<AlertInput>) {
      state.changeCount += 1;
    },
    'add-alert-success'(state, { payload }: PayloadAction<Alert>) {
      // If the list was loaded meanwhile, it has the new alert already.
      write(state, {
        data: [...state.data.filter(({ Id }) => Id !== payload.Id), payload],
      });
      endChange(state);
    },
    'add-alert-fail': (state, _action: PayloadAction<unknown>) => endChange(state),

    'update-alert': (state, { payload }: PayloadAction<AlertUpdate>) =>
      replaceForm(state, payload.id),
    'update-alert-success'(
      state,
      { payload: { id, data } }: PayloadAction<{ id: AlertId; data: Alert }>,
    ) {
      const alerts = state.data.map((alert) => (alert.Id === id ? data : alert));
      write(state, { data: alerts, checkedSubjects: {} });
      forgetInstantAlert(state, id);
      endLoader(state, id);
    },
    'update-alert-fail': (state, { payload }: PayloadAction<AlertFailure>) =>
      endLoader(state, payload.id),

    'patch-alert': {
      prepare: (id: AlertId, data: Partial<Alert>): { payload: AlertPatch } => ({
        payload: { id, data },
      }),
      reducer: (state, { payload }: PayloadAction<AlertPatch>) => startLoader(state, payload.id),
    },
    'patch-alert-success'(state, { payload }: PayloadAction<Alert>) {
      const data = state.data.map((alert) =>
        alert.Id === payload.Id ? { ...alert, ...payload, Criterias: alert.Criterias } : alert,
      );
      write(state, { data });
      endLoader(state, payload.Id);
    },
    'patch-alert-fail': (state, { payload }: PayloadAction<AlertFailure>) =>
      endLoader(state, payload.id),

    'delete-alert'(state, { payload }: PayloadAction<AlertPress>) {
      state.changeCount += 1;
      replaceForm(state, payload.id);
    },
    'delete-alert-success'(state, { payload: { id } }: PayloadAction<{ id: AlertId }>) {
      state.data = state.data.filter(({ Id }) => Id !== id);
      endChange(state);
      endLoader(state, id);
    },
    'delete-alert-fail'(state, { payload }: PayloadAction<AlertFailure>) {
      endChange(state);
      endLoader(state, payload.id);
    },

    'keep-change': {
      // Its form has gone.
      prepare: (target: string, { type, payload }: AlertChange) => ({
        payload: {
          target,
          change: { type, payload: { ...payload, onEnd: undefined } } as AlertChange,
        },
      }),
      reducer(state, { payload }: PayloadAction<{ target: string; change: AlertChange }>) {
        const { target, change } = payload;
        const shown = state.data.find(({ Id }) => String(Id) === target);
        const kept = { ...change, payload: { ...change.payload, shown } } as AlertChange;
        const key = change.type === 'alerts/update-alert' ? getFormKey(target) : target;
        write(state, { unsaved: { ...state.unsaved, [key]: kept } });
      },
    },
    'take-kept-changes'(state) {
      state.unsaved = {};
    },

    'set-search-name'(state, { payload }: PayloadAction<string>) {
      state.searchName = payload;
    },
    'set-default-options': {
      prepare: () => ({ payload: undefined, meta: { time: getDefaultTime() } }),
      reducer(state, { meta: { time } }: PayloadAction<undefined, string, { time: string }>) {
        state.alertOptions = { ...defaultOptions, time };
        write(state, { searchName: '', opened: null, editMode: false });
      },
    },
    'set-update-data'(state, { payload: id }: PayloadAction<AlertId>) {
      const alert = state.data.find(({ Id }) => Id === id);
      if (!alert) return;
      const searchName = alert.Name ?? '';
      const alertOptions = { ...state.alertOptions, ...getOptionsOf(alert) };
      write(state, { searchName, alertOptions, opened: { alert, searchName, alertOptions } });
    },
    /** Goes on with an alert that was being edited before another one. */
    'resume-editing'(
      state,
      { payload: { searchName, alertOptions, opened } }: PayloadAction<EditedAlert>,
    ) {
      write(state, { searchName, alertOptions, opened });
    },

    'change-edit-mode'(state, { payload }: PayloadAction<boolean>) {
      state.editMode = payload;
    },
    'set-alerts-filter'(state, { payload }: PayloadAction<AlertStatus>) {
      state.filter = payload;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(setAlertOption, (state, { payload: { field, value } }) => {
        state.alertOptions = { ...state.alertOptions, [field]: value };
      })
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): AlertsState => ({
        ...initialState,
        ...(payload?.alerts as Partial<AlertsState> | undefined),
        ...nothingRuns,
        alertOptions: { ...defaultOptions, time: getDefaultTime() },
        opened: null,
      }))
      // The alerts stay, but the requests are cancelled with the sign-in and will not report their
      // end.
      .addCase(logout, (state): AlertsState => ({ ...state, ...nothingRuns }))
      // Some checks still wait for the facets of their list, which will not come now.
      .addMatcher(isUpdateFiltersFail, (state) => {
        state.checks = {};
      });
  },
});

export const {
  'fetch-alerts': fetchAlerts,
  'fetch-alerts-success': fetchAlertsSuccess,
  'fetch-alerts-fail': fetchAlertsFail,
  'set-price-alert': setPriceAlert,
  'set-report-alert': setReportAlert,
  'check-alert-exist': checkAlert,
  'check-alert-success': checkAlertSuccess,
  'check-alert-fail': checkAlertFail,
  'add-alert': addAlert,
  'add-alert-success': addAlertSuccess,
  'add-alert-fail': addAlertFail,
  'update-alert': updateAlert,
  'update-alert-success': updateAlertSuccess,
  'update-alert-fail': updateAlertFail,
  'patch-alert': patchAlert,
  'patch-alert-success': patchAlertSuccess,
  'patch-alert-fail': patchAlertFail,
  'delete-alert': deleteAlert,
  'delete-alert-success': deleteAlertSuccess,
  'delete-alert-fail': deleteAlertFail,
  'keep-change': keepChange,
  'take-kept-changes': takeKeptChanges,
  'set-search-name': setAlertName,
  'set-default-options': setDefaultAlertOptions,
  'set-update-data': setUpdateData,
  'resume-editing': resumeEditing,
  'change-edit-mode': changeEditMode,
  'set-alerts-filter': setAlertsFilter,
} = alertsSlice.actions;

export const alertsReducer = alertsSlice.reducer;
