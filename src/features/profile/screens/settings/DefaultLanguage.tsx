import { useDispatch, useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import type { MAIN_ROUTES } from '@/hub/names';
import { type LanguageOption, LanguageOptions } from '@/i18n/languageOptions';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getLanguage } from '@/store/settings/selectors';
import { changeLanguage } from '@/store/settings/slice';

import { SettingsScroll } from '../SettingsScroll';
import { OptionRow } from './OptionRow';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.DefaultLanguageSettings]: undefined;
  }
}

export const getLanguageTitle = (option: LanguageOption) =>
  t(`profileAndSettings.defaultLanguage.options.${option}.title`);

/** The choice of the language of the interface. */
export function DefaultLanguage() {
  const dispatch = useDispatch();
  const chosen = useSelector(getLanguage);

  return (
    <SettingsScroll>
      {Object.values(LanguageOptions).map((option) => (
        <OptionRow
          key={option}
          isSelected={option === chosen}
          onPress={() => runOnNextFrame(() => dispatch(changeLanguage(option)))}
          spokenLabel={option}
          testId={`item-a-${option}`}
          title={getLanguageTitle(option)}
          {...(option === LanguageOptions.UseSystemSettings && {
            comment: t('profileAndSettings.defaultLanguage.options.useSystemSettings.comment'),
            spokenLabel: 'use system setting',
            spokenValue: AppConstants.USE_DEVICE_DEFAULT_LANGUAGE,
          })}
        />
      ))}
    </SettingsScroll>
  );
}
