import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { eventBus } from '@/hub/eventBus';
import { t } from '@/i18n/t';
import { translator } from '@/i18n/translator';
import { changeLanguage, settingsReducer } from '@/store/settings/slice';

import { useLangSwitcher } from './useLangSwitcher';

afterEach(() => translator.setLanguage('en'));

function RememberingLabel() {
  const [text] = useState(() => t('bottomNavigationMenu.news'));
  return <Text>{text}</Text>;
}

function Shell() {
  const { isSwitchingLang } = useLangSwitcher();
  return isSwitchingLang ? null : <RememberingLabel />;
}

it('a change of language removes components that keep texts', async () => {
  const store = configureStore({
    reducer: { settings: settingsReducer },
    middleware: (getDefault) => getDefault().concat(eventBus.middleware),
  });
  render(<Shell />);
  expect(screen.getByText('News')).toBeTruthy();

  translator.setLanguage('es');
  act(() => {
    store.dispatch(changeLanguage('spanish'));
  });

  expect(await screen.findByText('Noticias')).toBeTruthy();
});
