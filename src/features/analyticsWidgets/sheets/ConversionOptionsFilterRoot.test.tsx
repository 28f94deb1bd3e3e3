import { screen } from '@testing-library/react-native';

import { translator } from '@/i18n/translator';
import { renderComponent } from '@/testing/renderComponent';

import { toOptionValues } from '../conversions';
import { ConversionOptionsFilterRoot } from './ConversionOptionsFilterRoot';

jest.mock('../useConversionOptions', () => ({ useConversionOptions: () => ({}) }));

afterEach(() => translator.setLanguage('en'));

test('the chosen conversions are named in the language of the app', () => {
  translator.setLanguage('es');
  const values = {
    ...toOptionValues(),
    view: 'Raw',
    frequency: 'Monthly',
    aggregate: 'Average',
  };
  const ignore = () => {};
  renderComponent(
    <ConversionOptionsFilterRoot
      filter={{}}
      onApply={ignore}
      onChange={ignore}
      onOpen={ignore}
      opening={values}
      values={values}
    />,
  );
  for (const text of ['Original', 'Promedio']) expect(screen.getByText(text)).toBeTruthy();
});
