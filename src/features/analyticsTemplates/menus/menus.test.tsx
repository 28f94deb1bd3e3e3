import { act, fireEvent, screen } from '@testing-library/react-native';

import { analyticsTemplateTopMenuActions } from '@/components/menus/contextMenuActions';
import { UserPages } from '@/store/user/userPages';
import { getButtonLabels } from '@/testing/getButtonLabels';
import { giveRights } from '@/testing/giveRights';
import { renderComponent } from '@/testing/renderComponent';

import { AnalyticsTemplateFunMenuOptions } from './AnalyticsTemplateFunMenuOptions';
import { AnalyticsTemplateTopMenuOptions } from './AnalyticsTemplateTopMenuOptions';

test.each([
  ['Flow Volume', []],
  ['Demand', ['New Calculation']],
  ['Price Forecast', ['Options']],
])('the menu of %s ends in %j', (dataType, last) => {
  const { store } = renderComponent(
    <AnalyticsTemplateTopMenuOptions
      actionItems={analyticsTemplateTopMenuActions}
      bookmarkLabel="removeBookmark"
      dataType={dataType}
      isFavorited
    />,
  );
  const own = ['Export data as CSV', 'Remove from Saved Items'];
  // Without alerts there is no list of saved calculations either.
  expect(getButtonLabels()).toEqual([...own, ...last.filter((row) => row === 'Options')]);
  act(() => giveRights(store, UserPages.notifications));
  expect(getButtonLabels()).toEqual([...own, ...last]);
});

test('the menu of functions counts their tabs, and closes before it acts', () => {
  const steps: string[] = [];
  renderComponent(
    <AnalyticsTemplateFunMenuOptions
      actionItems={['wow', 'closeAll']}
      functionTabCount={3}
      onDismiss={() => steps.push('closed')}
      onFunClick={(name) => steps.push(name)}
    />,
  );
  fireEvent.press(screen.getByText('Close All Tabs (3)'));
  expect(steps).toEqual(['closed', 'closeAll']);
});
