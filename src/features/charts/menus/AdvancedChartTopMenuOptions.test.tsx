import { act, screen } from '@testing-library/react-native';

import { advancedChartTopMenuActions } from '@/components/menus/contextMenuActions';
import { login } from '@/store/user/slice';
import { UserPages } from '@/store/user/userPages';
import { getButtonLabels } from '@/testing/getButtonLabels';
import { renderComponent } from '@/testing/renderComponent';

import { AdvancedChartTopMenuOptions } from './AdvancedChartTopMenuOptions';

const fullRights = {
  user: { token: null, internalUser: false, isLMEUser: false, pages: [UserPages.notifications] },
  method: 'credentials' as const,
  isTablet: false,
};

const props = { actionItems: advancedChartTopMenuActions, isFavoritedActive: true };
const own = ['Add to Watchlist', 'Export Data', 'Show Historical Data', 'Add to Saved Items'];

test('has neither filters nor calculations for users without alerts', () => {
  renderComponent(<AdvancedChartTopMenuOptions {...props} />);
  expect(getButtonLabels()).toEqual(own);
});

test.each([
  [0, 'Save Applied Calculations ', true],
  [2, 'Save Applied Calculations (2)', false],
])('with %s calculations it offers "%s"', (count, label, isDisabled) => {
  const { store } = renderComponent(
    <AdvancedChartTopMenuOptions {...props} calculationCount={count} />,
  );
  act(() => void store.dispatch(login(fullRights)));
  expect(getButtonLabels()).toEqual([...own, 'Search by Filters', 'Compare by Filters', label]);
  expect(screen.getByTestId('saveAppliedCalculations').props.accessibilityState.disabled).toBe(
    isDisabled,
  );
});
