import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { configService } from '@/config/configService';
import { LanguageOptions, type LanguageOption } from '@/i18n/languageOptions';
import { translator } from '@/i18n/translator';

import { changeInterfaceLanguageMiddleware } from './interfaceLanguageMiddleware';
import { changeLanguage, settingsReducer } from './settings/slice';
import { login, logout, userReducer } from './user/slice';
import type { UserProfile } from './user/types';

const { English, Spanish, Portuguese, Chinese, Japanese, UseSystemSettings } = LanguageOptions;

const createStore = () =>
  configureStore({
    reducer: combineReducers({ settings: settingsReducer, user: userReducer }),
    middleware: (getDefault) => getDefault().concat(changeInterfaceLanguageMiddleware),
  });

const userIn = (countries: string | null): UserProfile => ({
  countries,
  token: { access_token: 'token' },
  internalUser: false,
  isLMEUser: false,
});

const inChina = userIn('Singapore, CHINA');
const elsewhere = userIn('Singapore');

const restore = (language?: LanguageOption, user?: UserProfile) => ({
  type: REHYDRATE,
  payload: language || user ? { settings: { language }, user } : undefined,
});

const signIn = (user: UserProfile) => login({ user, method: 'credentials', isTablet: false });

const allowSwitching = (value: boolean) =>
  configService.featureFlags.setFeatureFlagOverride(
    'fflag_tavrin_mobile_multilanguage_support',
    value,
  );

beforeEach(() => {
  translator.setLanguage('en');
  allowSwitching(false);
});

afterEach(() => {
  delete globalThis.__device;
});

describe.each<[LanguageOption | undefined, UserProfile, string, string]>([
  [English, elsewhere, 'es_MX', 'en'],
  [English, inChina, 'es_MX', 'en_zh'],
  [Spanish, inChina, 'en_US', 'es_zh'],
  [Portuguese, elsewhere, 'en_US', 'pt'],
  [Chinese, inChina, 'en_US', 'zh'],
  [Japanese, inChina, 'en_US', 'en_zh'],
  [UseSystemSettings, elsewhere, 'es_MX', 'es'],
  [UseSystemSettings, inChina, 'pt_BR', 'pt_zh'],
  [UseSystemSettings, inChina, 'zh_CN', 'zh'],
  [UseSystemSettings, inChina, 'fr_FR', 'en'],
  [undefined, elsewhere, 'es_MX', 'en'],
  [undefined, inChina, 'es_MX', 'en_zh'],
])('%s chosen', (language, user, locale, expected) => {
  const place = user === inChina ? 'in China' : 'elsewhere';

  it(`reads ${expected} after a start ${place} on a device set to ${locale}`, () => {
    globalThis.__device = { locale };
    createStore().dispatch(restore(language, user));
    expect(translator.locale).toBe(expected);
  });

  it(`reads ${expected} after a sign-in ${place} on a device set to ${locale}`, () => {
    globalThis.__device = { locale };
    const store = createStore();
    store.dispatch(restore(language));
    store.dispatch(signIn(user));
    expect(translator.locale).toBe(expected);
  });
});

it('keeps the wording for China after the user has signed out', () => {
  const store = createStore();
  store.dispatch(signIn(inChina));
  store.dispatch(logout());
  expect(translator.locale).toBe('en_zh');
});

it('follows a choice at once with the flag on, else at the next sign-in', () => {
  const store = createStore();
  store.dispatch(signIn(inChina));

  store.dispatch(changeLanguage(Spanish));
  expect(translator.locale).toBe('en_zh');
  store.dispatch(signIn(elsewhere));
  expect(translator.locale).toBe('es');

  allowSwitching(true);
  store.dispatch(changeLanguage(Portuguese));
  expect(translator.locale).toBe('pt');
});
