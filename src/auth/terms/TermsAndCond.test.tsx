import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { NavigationService } from '@/hub/NavigationService';
import { createTestStore } from '@/testing/createTestStore';

import { TermsAndCond } from './TermsAndCond';

const show = jest.fn();
beforeEach(() => {
  show.mockClear();
  NavigationService.initOverlayRef({
    show,
    hide() {},
    updateParams() {},
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
});

function renderTerms(agreementText?: string) {
  const onAccept = jest.fn();
  render(
    <Provider store={createTestStore().store}>
      <TermsAndCond agreementText={agreementText} onAccept={onAccept} userEmail="a@example.com" />
    </Provider>,
  );
  return onAccept;
}

test('only who has ticked the box can accept', () => {
  const onAccept = renderTerms('Agreed');
  const accept = () => fireEvent.press(screen.getByTestId('terms-accept-button'));
  const tick = () => fireEvent.press(screen.getByTestId('checkbox'));

  accept();
  expect(onAccept).not.toHaveBeenCalled();
  tick();
  accept();
  expect(onAccept).toHaveBeenCalledTimes(1);
  tick();
  accept();
  expect(onAccept).toHaveBeenCalledTimes(1);
});

test('links of the agreement open in the app, and nothing but web pages does', () => {
  renderTerms(
    '<a class="x" href="https://example.com/terms">Terms</a> and <a href="javascript:alert(1)">Rules</a> apply',
  );
  fireEvent.press(screen.getByText('Rules'));
  expect(show).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Terms'));
  expect(show).toHaveBeenCalledWith({
    id: 'web-sheet',
    params: { title: 'Terms', source: { uri: 'https://example.com/terms' } },
  });
});
