import { useDispatch, useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { useLoader } from '@/hooks/useLoader';
import type { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getUseDarkMode } from '@/store/settings/selectors';
import { switchTheme } from '@/store/settings/slice';

import { SettingsScroll } from '../SettingsScroll';
import { OptionRow } from './OptionRow';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AppearanceSettings]: undefined;
  }
}

/** Undefined means the same as the device. */
type DarkMode = boolean | undefined;

const choices: DarkMode[] = [true, false, undefined];

function getKey(darkMode: DarkMode | null) {
  if (typeof darkMode !== 'boolean') return 'deviceTheme';
  return darkMode ? 'dark' : 'light';
}

/** The text key of a choice's title. */
export const getAppearanceId = (darkMode: DarkMode | null) =>
  `profileAndSettings.appearance.${getKey(darkMode)}` as const;

/** The choice between dark, light and the device's setting. */
export function Appearance() {
  const dispatch = useDispatch();
  const chosen = getKey(useSelector(getUseDarkMode));
  const { setLoading } = useLoader();

  // Every screen is redrawn, which takes a moment.
  const choose = (darkMode: DarkMode) => {
    setLoading(true);
    runOnNextFrame(() => {
      dispatch(switchTheme(darkMode));
      setLoading(false);
    });
  };

  return (
    <SettingsScroll>
      {choices.map((darkMode) => (
        <OptionRow
          key={getKey(darkMode)}
          {...(darkMode === undefined && {
            comment: t('profileAndSettings.appearance.comment'),
            spokenLabel: 'use system setting',
            spokenValue: AppConstants.APPEARANCE_COMMENT,
          })}
          isSelected={getKey(darkMode) === chosen}
          onPress={() => choose(darkMode)}
          testId={`item-a-${getKey(darkMode)}`}
          title={t(getAppearanceId(darkMode))}
        />
      ))}
    </SettingsScroll>
  );
}
