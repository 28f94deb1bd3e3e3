import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { SettingsRow } from '@/components/rows/SettingsRow';
import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MAIN_ROUTES } from '@/hub/names';
import type { PlainRoute } from '@/hub/routes';
import { t, tName } from '@/i18n/t';
import { userData } from '@/store/user/selectors';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { toChoices } from '../../choices';
import {
  getUserProfile,
  getUserProfilePreferences,
  getUserProfileSelectedPreferences,
} from '../../selectors';
import {
  changeProfileValues,
  changeSelectedPreferencesDateNumberFormat,
  changeSelectedPreferencesLanguage,
  changeSelectedPreferencesTimeZone,
} from '../../slice';
import type { CfsProfile, SelectedProfilePreferences } from '../../types';
import { openScreen } from '../openScreen';

/**
 * Fills the form with the stored values, and again whenever they change. If another device has
 * changed them, what the user is choosing stays.
 */
function useStoredValues() {
  const dispatch = useDispatch();
  const stored = useSelector(getUserProfilePreferences);
  const profile = useSelector(getUserProfile);
  const user = useSelector(userData);

  useEffect(() => {
    const { language, dateNumberFormat, timeZone } = toChoices(stored?.payload);
    dispatch(changeSelectedPreferencesLanguage({ language, disable: true }));
    dispatch(changeSelectedPreferencesDateNumberFormat({ dateNumberFormat, disable: true }));
    dispatch(changeSelectedPreferencesTimeZone({ timeZone, disable: true }));
  }, [dispatch, stored]);

  useEffect(() => {
    const data = {
      firstName: profile.firstName || (user.firstName ?? ''),
      lastName: profile.lastName || (user.lastName ?? ''),
      email: profile.email || (user.email ?? ''),
    };
    dispatch(changeProfileValues({ data }));
  }, [dispatch, profile, user]);
}

/** A value that only the service can change. */
function Field({ id, value }: { id: keyof CfsProfile; value: string }) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View accessible style={[styles.field, styles.ruled]} testID={`field-${id}`}>
      <Text style={styles.label}>{t(`userProfile.labels.${id}`)}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
}

type ProfilePreferenceRowProps = {
  id: keyof SelectedProfilePreferences;
  choice: string;
  picker: PlainRoute;
};

function ProfilePreferenceRow({ id, choice, picker }: ProfilePreferenceRowProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <>
      <Text style={[styles.label, styles.rowLabel]}>{t(`userProfile.labels.${id}`)}</Text>
      <SettingsRow
        accessibilityActionsLabel="open"
        accessibilityLabel={choice}
        accessibilityRole="button"
        onPress={() => openScreen(picker)}
        style={styles.ruled}
        testId={`item-${id}`}
      >
        <Text style={styles.choice} type="header">
          {choice}
        </Text>
      </SettingsRow>
    </>
  );
}

/** Who the user is, and the three preferences that can be changed. */
export function User() {
  const { email, firstName, lastName, packages } = useSelector(getUserProfile);
  const { language, dateNumberFormat, timeZone } = useSelector(getUserProfileSelectedPreferences);
  useStoredValues();

  return (
    <>
      <Field id="email" value={email} />
      <Field id="firstName" value={firstName} />
      <Field id="lastName" value={lastName} />
      <Field id="packages" value={packages.map(({ name }) => name).join(', ') || 'Not Available'} />
      <ProfilePreferenceRow
        choice={tName(language.label)}
        id="language"
        picker={MAIN_ROUTES.AccountLanguageSettings}
      />
      <ProfilePreferenceRow
        choice={tName(dateNumberFormat.label)}
        id="dateNumberFormat"
        picker={MAIN_ROUTES.AccountDateNumberFormatSettings}
      />
      <ProfilePreferenceRow
        choice={timeZone.displayLabel}
        id="timeZone"
        picker={MAIN_ROUTES.AccountTimeZoneSettings}
      />
    </>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    field: {
      gap: metrics.gridStep / 2,
      marginHorizontal: 2 * metrics.gridStep,
      paddingTop: 12,
      paddingBottom: metrics.gridStep,
    },
    ruled: { borderBottomWidth: 1, borderBottomColor: colors.border2 },
    label: { fontSize: 13, color: colors.fadeText },
    rowLabel: { marginHorizontal: 2 * metrics.gridStep, marginTop: 12 },
    value: { fontSize: 16, color: colors.fadeText },
    choice: { flex: 1, paddingVertical: metrics.gridStep / 2 },
  });
