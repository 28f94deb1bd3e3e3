import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import { dequal } from 'dequal';

import { logout } from '@/store/user/slice';
import { write } from '@/store/write';

import type {
  CfsProfile,
  DateNumberFormatChoice,
  LanguageChoice,
  ProfilePayload,
  SelectedProfilePreferences,
  TimeZoneChoice,
  UserProfilePreferences,
} from './types';

export type UserProfileState = {
  profile: CfsProfile;
  /** Undefined until it has been loaded; an empty object when the service has no record. */
  profilePreferences?: Partial<UserProfilePreferences>;
  selectedProfilePreferences: SelectedProfilePreferences;
  /** Those of them that the user has chosen since the last save. */
  chosen: Partial<SelectedProfilePreferences>;
  disableSubmitButton: boolean;
  isloading: boolean;
  isSaving: boolean;
  /** The last save has failed, so the choices wait in the form. */
  hasSaveFailed: boolean;
};

declare module '@/store/slices' {
  interface Slices {
    userProfile: UserProfileState;
  }
}

const initialState: UserProfileState = {
  profile: { firstName: '', lastName: '', email: '', packages: [] },
  selectedProfilePreferences: {
    language: { label: '', value: '', culture: '' },
    dateNumberFormat: { label: '', value: '' },
    timeZone: {
      label: '',
      timezoneICU: '',
      timezoneIANA: '',
      actualTimeZoneAbbr: '',
      derivedTimeZoneAbbr: '',
      displayLabel: '',
    },
  },
  chosen: {},
  disableSubmitButton: true,
  isloading: false,
  isSaving: false,
  hasSaveFailed: false,
};

// None of the failure types contains "-fail", so none shows the general notice.
export const fetchUserProfile = createAction('fetch/userProfile');
export const fetchUserProfileSuccess = createAction<{ profileData: CfsProfile }>(
  'fetch/userProfileSuccess',
);
export const fetchUserProfileFail = createAction('fetch/userProfileFailure');

/** Nobody has asked for a silent load, so it shows no loader. */
export const fetchUserProfilePreferences = createAction(
  'fetch/userProfilePreferences',
  ({ silent = false }: { silent?: boolean } = {}) => ({ payload: { silent } }),
);
export const fetchUserProfilePreferencesSuccess = createAction<{
  profilePreferencesData: UserProfilePreferences[];
}>('fetch/userProfilePreferencesSuccess');
export const fetchUserProfilePreferencesFail = createAction('fetch/userProfilePreferencesFailure');

export const createUserProfilePreferences = createAction<{ email: string; data: ProfilePayload }>(
  'create/userProfilePreferences',
);
export const createUserProfilePreferencesSuccess = createAction(
  'create/userProfilePreferencesSuccess',
);
export const createUserProfilePreferencesFail = createAction(
  'create/userProfilePreferencesFailure',
);

export const updateUserProfilePreferences = createAction<{ id: string; data: ProfilePayload }>(
  'update/userProfilePreferences',
);
/** Carries what the record holds now. */
export const updateUserProfilePreferencesSuccess = createAction<ProfilePayload>(
  'update/userProfilePreferencesSuccess',
);
export const updateUserProfilePreferencesFail = createAction(
  'update/userProfilePreferencesFailure',
);

/** `disable` is true for a value that was not chosen by the user. */
type Change<Choice> = Choice & { disable: boolean };

export const changeSelectedPreferencesLanguage =
  createAction<Change<{ language: LanguageChoice }>>('change/selectLanguge');
export const changeSelectedPreferencesDateNumberFormat = createAction<
  Change<{ dateNumberFormat: DateNumberFormatChoice }>
>('change/selectDateTimeFormat');
export const changeSelectedPreferencesTimeZone =
  createAction<Change<{ timeZone: TimeZoneChoice }>>('change/selectTimeZone');
export const changeProfileValues = createAction<{ data: Partial<CfsProfile> }>(
  'change/profileValues',
);

export const isSave = isAnyOf(createUserProfilePreferences, updateUserProfilePreferences);
const isSaved = isAnyOf(createUserProfilePreferencesSuccess, updateUserProfilePreferencesSuccess);
export const isSaveEnd = isAnyOf(
  isSaved,
  createUserProfilePreferencesFail,
  updateUserProfilePreferencesFail,
);
const isLoadEnd = isAnyOf(
  fetchUserProfileSuccess,
  fetchUserProfileFail,
  fetchUserProfilePreferencesSuccess,
  fetchUserProfilePreferencesFail,
);
const isChoice = isAnyOf(
  changeSelectedPreferencesLanguage,
  changeSelectedPreferencesDateNumberFormat,
  changeSelectedPreferencesTimeZone,
);

export const userProfileReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(logout, () => initialState)
    .addCase(fetchUserProfileSuccess, (state, { payload }) => {
      state.profile = payload.profileData;
    })
    .addCase(fetchUserProfilePreferences, (state, { payload }) => {
      // The form has been closed. Only what could not be saved stays in it.
      if (!payload.silent && !state.isSaving && !state.hasSaveFailed) state.chosen = {};
    })
    .addCase(fetchUserProfilePreferencesSuccess, (state, { payload }) => {
      const stored = payload.profilePreferencesData.at(0);
      const { id, payload: values } = state.profilePreferences ?? {};
      // If nothing has changed, no screen is drawn again.
      const isKnown = state.profilePreferences && id === stored?.id;
      if (!isKnown || !dequal(values, stored?.payload)) state.profilePreferences = stored ?? {};
    })
    .addCase(updateUserProfilePreferencesSuccess, (state, { payload }) => {
      state.profilePreferences = { ...state.profilePreferences, payload };
    })
    .addCase(changeProfileValues, (state, { payload }) => {
      write(state.profile, payload.data);
    })
    .addMatcher(isChoice, (state, { payload: { disable, ...choice } }) => {
      if (!disable) write(state.chosen, choice);
      write(state.selectedProfilePreferences, { ...choice, ...state.chosen });
      state.disableSubmitButton = Object.keys(state.chosen).length === 0;
    })
    .addMatcher(isAnyOf(fetchUserProfile, fetchUserProfilePreferences, isSave), (state, action) => {
      state.isloading ||= !fetchUserProfilePreferences.match(action) || !action.payload.silent;
    })
    .addMatcher(isAnyOf(isLoadEnd, isSaveEnd), (state) => {
      state.isloading = false;
    })
    .addMatcher(isSaved, (state) => {
      state.chosen = {};
      state.disableSubmitButton = true;
    })
    .addMatcher(isAnyOf(isSave, isSaveEnd), (state, action) => {
      state.isSaving = isSave(action);
      state.hasSaveFailed = !isSave(action) && !isSaved(action);
    });
});
