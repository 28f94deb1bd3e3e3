import { act, screen } from '@testing-library/react-native';

import { advancedChartTopMenuActions } from '@/components/menus/contextMenuActions';
import { UserPages } from '@/store/user/userPages';
import { getButtonLabels } from '@/testing/getButtonLabels';
import { giveRights } from '@/testing/giveRights';
import { renderComponent } from '@/testing/renderComponent';

import { AdvancedChartTopMenuOptions } from './AdvancedChartTopMenuOptions';

const props = { actionItems: advancedChartTopMenuActions, isFavoritedActive: true };
const own = ['Export Data', 'Show Historical Data', 'Add to Saved Items'];

test('has neither filters, calculations nor watchlists for users without a right to them', () => {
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
  act(() => giveRights(store, UserPages.notifications, UserPages.list));
  expect(getButtonLabels()).toEqual([
    'Add to Watchlist',
    ...own,
    'Search by Filters',
    'Compare by Filters',
    label,
  ]);
  expect(screen.getByTestId('saveAppliedCalculations').props.accessibilityState.disabled).toBe(
    isDisabled,
  );
});
