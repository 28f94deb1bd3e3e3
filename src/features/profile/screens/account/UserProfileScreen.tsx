import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { getStore } from '@/hub/appStore';
import type { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { getEmail, isLoggedIn } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

import { toPayload } from '../../choices';
import {
  getChosenPreferences,
  getSubmitButtonStatus,
  getUserProfilePreferences,
  hasUnsavedChoices,
  isProfileLoading,
} from '../../selectors';
import {
  createUserProfilePreferences,
  fetchUserProfilePreferences,
  updateUserProfilePreferences,
} from '../../slice';
import { useLoadUserProfile } from '../../useLoadUserProfile';
import { SettingsScroll } from '../SettingsScroll';
import { User } from './User';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.UserProfile]: undefined;
  }
}

/** The user's account. Saved changes are applied to the whole app when the screen is closed. */
export function UserProfileScreen() {
  const dispatch = useDispatch();
  const stored = useSelector(getUserProfilePreferences);
  const chosen = useSelector(getChosenPreferences);
  const isDisabled = useSelector(getSubmitButtonStatus);
  const isLoading = useSelector(isProfileLoading);
  const email = useSelector(getEmail) ?? '';
  const loadUserProfile = useLoadUserProfile();
  const { isTablet } = useTabletContext();
  useUnsavedWork(useSelector(hasUnsavedChoices));

  useEffect(
    () => () => {
      // The screen is also closed by a sign-out.
      if (isLoggedIn(getStore().getState())) dispatch(fetchUserProfilePreferences());
    },
    [dispatch],
  );

  const save = () => {
    const data = toPayload(chosen);
    dispatch(
      stored?.id
        ? updateUserProfilePreferences({ id: stored.id, data })
        : createUserProfilePreferences({ email, data }),
    );
  };

  if (!stored && !isLoading)
    return <FailedLoad onRetry={loadUserProfile} testId="user-profile-error" />;

  return (
    <View style={styles.fill}>
      {stored && (
        <SettingsScroll>
          <User />
          <View style={[styles.submit, isTablet && styles.tabletSubmit]}>
            <ActionButton
              disabled={isDisabled}
              onPress={save}
              testId="submit-button"
              title={t('userProfile.submit')}
              type={ActionButtonType.Danger}
            />
          </View>
        </SettingsScroll>
      )}
      {isLoading && <Loader style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  submit: {
    flexDirection: 'row',
    marginHorizontal: 2 * metrics.gridStep,
    marginTop: 3 * metrics.gridStep,
  },
  tabletSubmit: { alignSelf: 'center', width: metrics.tabletSubmitWidth },
});
