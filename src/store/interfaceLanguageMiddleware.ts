import { isAction, type Middleware } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { configService } from '@/config/configService';
import { LanguageOptions } from '@/i18n/languageOptions';
import { translator } from '@/i18n/translator';
import { setPageLanguage } from '@/platform/accessibility/pageLanguage';
import { getLocale } from '@/platform/device/device';

import type { RehydrateAction } from './persistence/rehydrate';
import { getLanguage, type SettingsRoot } from './settings/selectors';
import { changeLanguage } from './settings/slice';
import { getCountry, type UserRoot } from './user/selectors';
import { login } from './user/slice';

type State = SettingsRoot & UserRoot;

const multilanguageFlag = 'fflag_tavrin_mobile_multilanguage_support';

/**
 * Switches the translator before the reducers see the action, so that all that renders because of
 * it reads the new language. With the flag off, a language chosen in the settings waits for the
 * next start or sign-in.
 */
export const changeInterfaceLanguageMiddleware: Middleware<object, State> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if (isRehydrate(action)) {
      // The state still holds the defaults here; the stored values are in the action.
      const stored = (action.payload ?? {}) as Partial<State>;
      setInterfaceLanguage(getLanguage(stored), getCountry(stored));
    } else if (login.match(action)) {
      setInterfaceLanguage(getLanguage(getState()), getCountry(action.payload));
    } else if (
      changeLanguage.match(action) &&
      configService.featureFlags.getValue(multilanguageFlag)
    ) {
      setInterfaceLanguage(action.payload, getCountry(getState()));
    }
    return next(action);
  };

const isRehydrate = (action: unknown): action is RehydrateAction =>
  isAction(action) && action.type === REHYDRATE;

/** Users in China have tables of their own, except for Chinese. */
function setInterfaceLanguage(language: string, country: string) {
  const code = getShortLanguageName(language);
  translator.setLanguage(country === 'CN' && code !== 'zh' ? `${code}_zh` : code);
  setPageLanguage(translator.locale.slice(0, 2));
}

function getShortLanguageName(language: string) {
  switch (language) {
    case LanguageOptions.Spanish:
      return 'es';
    case LanguageOptions.Portuguese:
      return 'pt';
    case LanguageOptions.Chinese:
      return 'zh';
    case LanguageOptions.UseSystemSettings:
      return getLocale().slice(0, 2);
    default:
      return 'en';
  }
}
