import { createAction, createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { RehydrateAction } from '../persistence/rehydrate';
import { write } from '../write';
import { createLMESessionFail, createLMESessionSuccess } from './lmeSessionActions';
import type { RegionalSettings } from './regionalSettings';
import type { AuthToken, LoginMethod, UserProfile, UserRecord } from './types';

export type LoginPayload = {
  user: UserProfile;
  method: LoginMethod;
  isTablet: boolean;
};

export type RefreshTokenPayload = {
  token: Partial<AuthToken>;
  shouldUpdateStorageTokens: boolean;
};

declare module '@/store/slices' {
  interface Slices {
    user: UserRecord;
  }
}

const initialState: UserRecord = {
  firstName: null,
  lastName: null,
  instnName: null,
  typeOfUser: null,
  webpartProfileName: null,
  email: null,
  token: null,
  internalUser: false,
  country: null,
  countries: null,
  pages: [],
  utcOffset: null,
  timeZoneAbbreviation: null,
  culture: '',
  activeLanguage: 0,
  isLMEUser: false,
  lmeSessionID: null,
  isLoggingOut: false,
  hasSignedOut: false,
  isSessionExpire: false,
  isOfflineMode: false,
};

/** What of a user a sign-out ends. The profile stays, to tell at the next sign-in who it is. */
const signedOut = {
  token: null,
  isLoggingOut: false,
  isOfflineMode: false,
  lmeSessionID: null,
  isLMEUser: false,
};

const isRecord = (value: unknown): value is Partial<UserRecord> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const userSlice = createSlice({
  name: 'user',
  initialState,
  reducers: {
    login: (_state, { payload }: PayloadAction<LoginPayload>): UserRecord => ({
      ...payload.user,
      isLoggingOut: false,
      hasSignedOut: false,
      isSessionExpire: false,
      isOfflineMode: false,
    }),
    loginOffline: (state, _action: PayloadAction<{ method: LoginMethod }>) => {
      state.isOfflineMode = true;
      state.hasSignedOut = false;
    },
    switchToOffline: (state) => {
      state.isOfflineMode = true;
    },
    refreshTokenSuccess: (state, { payload }: PayloadAction<RefreshTokenPayload>) => {
      // A refresh that ends after the user has signed out must not sign them in again.
      if (state.token) {
        write(state.token, payload.token);
      }
    },
    changeRegionalSettings: (state, { payload }: PayloadAction<RegionalSettings>) => {
      write(state, payload);
    },
    /** Only the press on the button for it is a choice; the service, too, can end a session. */
    logoutStart: (state, { payload }: PayloadAction<{ isChosen: boolean } | undefined>) => {
      state.isLoggingOut = true;
      state.hasSignedOut ||= payload?.isChosen === true;
    },
    logout: (state, { payload }: PayloadAction<{ isSessionExpire?: boolean } | undefined>) => {
      write(state, { ...signedOut, isSessionExpire: payload?.isSessionExpire === true });
    },
  },
  extraReducers: (builder) => {
    builder
      // Always a new object. If the reducer returned the state unchanged, the persistence layer
      // would replace it with the stored value, which may be text that could not be deciphered.
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): UserRecord => {
        const stored = isRecord(payload?.user) ? payload.user : {};
        return {
          ...initialState,
          ...stored,
          isLoggingOut: false,
          // The app may have been closed in the middle of the sign-out.
          ...(stored.hasSignedOut && signedOut),
        };
      })
      .addMatcher(isAnyOf(createLMESessionSuccess, createLMESessionFail), (state, { payload }) => {
        state.lmeSessionID = payload.SessionID;
      });
  },
});

export const {
  login,
  loginOffline,
  switchToOffline,
  refreshTokenSuccess,
  changeRegionalSettings,
  logoutStart,
  logout,
} = userSlice.actions;

/** How the offline dialog ends, unless the user goes on offline: with a connection, or closed. */
export const findConnection = createAction('user/find-connection');
export const leaveOfflineDialog = createAction('user/leave-offline-dialog');

export const userReducer = userSlice.reducer;
