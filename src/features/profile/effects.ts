import { call, put, race, select, take, takeLatest } from 'typed-redux-saga';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { isDisconnected, isNoConnection } from '@/services/http/callEnd';
import { toRegionalSettings } from '@/store/user/regionalSettings';
import { changeRegionalSettings } from '@/store/user/slice';

import { isProfileSaving } from './selectors';
import { userProfileApi } from './service';
import {
  createUserProfilePreferences,
  createUserProfilePreferencesFail,
  createUserProfilePreferencesSuccess,
  fetchUserProfile,
  fetchUserProfileFail,
  fetchUserProfilePreferences,
  fetchUserProfilePreferencesFail,
  fetchUserProfilePreferencesSuccess,
  fetchUserProfileSuccess,
  isSave,
  isSaveEnd,
  updateUserProfilePreferences,
  updateUserProfilePreferencesFail,
  updateUserProfilePreferencesSuccess,
} from './slice';
import type { ProfilePayload, UserProfilePreferences } from './types';

const showOutcome = (message: string) =>
  NavigationService.getNotificationManager()?.show({ message, bottom: 'large' });

const showSaved = () => showOutcome(t('userProfile.notification.updateSuccess'));

/** Without an answer, the changes may have been saved all the same. */
function showFailure(error: unknown) {
  if (isDisconnected(error)) showOutcome(t('common.error.errorNetwork'));
  else if (isNoConnection(error)) showOutcome(t('common.error.slowMessage'));
  else showOutcome(t('userProfile.notification.updateFail'));
}

function* fetchUserProfileWorker() {
  try {
    const profileData = yield* call(userProfileApi.fetchUserProfile);
    if (profileData) yield* put(fetchUserProfileSuccess({ profileData }));
  } catch {
    yield* put(fetchUserProfileFail());
  }
}

/** Puts the user's language, formats and time zone to use in the whole app. */
const applyPreferences = (stored: ProfilePayload | undefined) =>
  put(changeRegionalSettings(toRegionalSettings(stored)));

function* fetchUserProfilePreferencesWorker() {
  try {
    let records: UserProfilePreferences[] | undefined;
    while (!records) {
      // What the user saves meanwhile is newer than the answer.
      if (yield* select(isProfileSaving)) yield* take(isSaveEnd);
      const end = yield* race({
        records: call(userProfileApi.fetchUserProfilePreferences),
        save: take(isSave),
      });
      records = end.records;
    }
    yield* applyPreferences(records.at(0)?.payload);
    yield* put(fetchUserProfilePreferencesSuccess({ profilePreferencesData: records }));
  } catch {
    yield* put(fetchUserProfilePreferencesFail());
  }
}

function* createUserProfilePreferencesWorker({
  payload: { email, data },
}: ReturnType<typeof createUserProfilePreferences>) {
  try {
    const saved = yield* call(userProfileApi.createUserProfilePreferences, {
      email,
      payload: data,
    });
    yield* put(createUserProfilePreferencesSuccess());
    yield* applyPreferences(saved);
    yield* put(fetchUserProfilePreferences());
    showSaved();
  } catch (error) {
    yield* put(createUserProfilePreferencesFail());
    showFailure(error);
  }
}

function* updateUserProfilePreferencesWorker({
  payload: { id, data },
}: ReturnType<typeof updateUserProfilePreferences>) {
  try {
    const saved = yield* call(userProfileApi.updateUserProfilePreferences, { id, payload: data });
    yield* put(updateUserProfilePreferencesSuccess(saved));
    yield* applyPreferences(saved);
    showSaved();
  } catch (error) {
    yield* put(updateUserProfilePreferencesFail());
    showFailure(error);
  }
}

export function* userProfileSaga() {
  yield* takeLatest(fetchUserProfile, fetchUserProfileWorker);
  yield* takeLatest(fetchUserProfilePreferences, fetchUserProfilePreferencesWorker);
  yield* takeLatest(createUserProfilePreferences, createUserProfilePreferencesWorker);
  yield* takeLatest(updateUserProfilePreferences, updateUserProfilePreferencesWorker);
}
