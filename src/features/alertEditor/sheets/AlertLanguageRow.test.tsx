import { screen } from '@testing-library/react-native';

import { alertsReducer } from '@/features/alerts/slice';
import { AlertCode, type AlertKeyValue } from '@/features/alerts/types';
import { renderComponent } from '@/testing/renderComponent';

import { AlertLanguageRow } from './AlertLanguageRow';

jest.mock('@/store/user/getPreferences', () => {
  const preferences = { language: 'Spanish' };
  return { getPreferences: () => preferences };
});

const symbols = { Key: 'symbols', Values: ['PCA123'] };
const language = { Key: 'language', Values: ['English', 'Spanish'] };

test.each<[string, AlertKeyValue[], string, boolean]>([
  ['watches prices alone', [symbols], 'English (EN)', true],
  ['has a language', [symbols, language], 'English (EN), Spanish (SP)', false],
])('the language of a digest that %s', (_, criteria, names, disabled) => {
  const alert = { Id: 1, Type: AlertCode.digests, Criterias: [criteria] };
  renderComponent(<AlertLanguageRow alert={alert} sheet={{ type: 'digests' }} />, {
    reducers: { alerts: alertsReducer },
  });
  expect(screen.getByText(names)).toBeTruthy();
  expect(screen.getByTestId('language-button')).toHaveProp('accessibilityState', { disabled });
});
