/*
 * Opens the filter sheet as a widget would, presses what a user would press, and checks what
 * reaches `onApplyFilters`. `show` renders the sheet and `press` moves through it; both then run
 * the fake clock on, so that a screen has settled before the next step. The spy is shared by the
 * tests and cleared before each one. Its first argument is the new value, its second the value
 * with which the sheet was opened.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { WORKSPACE_FILTERS } from '@/hub/names';
import { queryClient } from '@/store/queryClient';
import { renderComponent } from '@/testing/renderComponent';

import { getPeriodByLabel, periods } from '../../periods';
import { toWidgetFacet } from '../facets';
import type { MarketDayProps, WorkspaceFilterParams } from '../types';
import { WorkspaceFilter } from './WorkspaceFilter';

const onApplyFilters = jest.fn();

/**
 * Takes the last match in the tree, as the same text can occur more than once, for instance as a
 * row and as a title.
 */
function press(text: string) {
  const found = screen.getAllByText(text).at(-1);
  // `getAllByText` already throws when nothing matches; this check narrows the type that `at`
  // returns.
  if (!found) throw new Error(`Nothing reads "${text}"`);
  fireEvent.press(found);
  act(() => jest.advanceTimersByTime(600));
}

function show(params: Partial<WorkspaceFilterParams>) {
  renderComponent(
    <QueryClientProvider client={queryClient}>
      <WorkspaceFilter
        visible
        filters={{}}
        multiOverlay={false}
        onApplyFilters={onApplyFilters}
        onDismiss={() => {}}
        {...params}
      />
    </QueryClientProvider>,
  );
  act(() => jest.advanceTimersByTime(600));
}

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2025-03-05T12:30:00Z') });
  onApplyFilters.mockClear();
});
afterEach(() => jest.useRealTimers());

/**
 * A function, so that `getPeriodByLabel` runs inside a test, after the clock was set, and not on
 * import.
 */
const heards = () => ({
  facets: [toWidgetFacet('Commodity', [{ Name: 'Oil' }, { Name: 'Gas' }])],
  filters: { period: [getPeriodByLabel()], keyword: 'bid' },
  withFilters: [WORKSPACE_FILTERS.Period],
  withHierarchy: true,
  defaultTimePeriod: periods,
  defaultValues: { period: periods },
});

test('a choice that is left by the back arrow is not applied with the next one', () => {
  show(heards());
  press('Commodity');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Oil' }));
  fireEvent.press(screen.getByLabelText('back'));
  act(() => jest.advanceTimersByTime(600));
  // Oil was ticked but left without "Done", so there is no change to apply.
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled();

  press('Period');
  press('Last 4 Hours');
  press('Done');
  press('Apply');
  const [{ facets, filters }] = onApplyFilters.mock.lastCall;
  expect(facets).toEqual({});
  // 12:30 less four hours is 08:30. The last digit of the seconds is left open because every wait
  // of 600 ms also moves the fake clock.
  expect(filters.period[0].value).toMatch(/^2025-03-05T08:30:0\dZ$/);
});

test('"Reset All" clears the rows that are shown and keeps what has none', () => {
  const defaultPeriodOnReset = [getPeriodByLabel()];
  const period = ['2025-03-01T12:00:00Z', '2025-03-03T12:00:00Z'] as const;
  const filters = { period, keyword: 'bid' };
  const facetFilterValues = { Commodity: ['Gas'] };
  show({ ...heards(), filters, facetFilterValues, defaultPeriodOnReset });
  // `getByText` throws without a match, so this line is itself the check that the custom range is
  // shown.
  screen.getByText(/^3\/\d\/2025 - 3\/\d\/2025$/);
  press('Reset All');
  press('Apply');
  // `withFilters` names only the period, so the keyword has no row and survives the reset, while
  // the facet Gas is cleared.
  expect(onApplyFilters).toHaveBeenCalledWith(
    { facets: {}, filters: { period: defaultPeriodOnReset, keyword: 'bid' } },
    { facets: facetFilterValues, filters },
  );
});

test('a widget of the market on close chooses its market and partials, and resets to its defaults', async () => {
  const defaultValues = { marketMOC: 'Asia', datePicker: '', isCumulative: false };
  const Day = ({ market, day, onChange }: MarketDayProps) => (
    <Text onPress={() => onChange('03/04/2025')}>{`${market} ${day}`}</Text>
  );
  const markets = { key: 'markets', load: async () => [{ Market: 'Asia' }, { Market: 'Europe' }] };
  show({
    facets: [
      { FilterName: 'marketMOC', Name: 'Market', ScreenName: 'Market', markets },
      { FilterName: 'datePicker', Name: 'Period', ScreenName: 'Period', Day },
      { FilterName: 'isCumulative', Name: 'Show Partials', ScreenName: 'Partials' },
    ],
    withFilters: [WORKSPACE_FILTERS.Root, WORKSPACE_FILTERS.Custom],
    facetFilterValues: defaultValues,
    defaultValues,
  });
  press('Show Partials');
  press('Market');
  await screen.findByText('Europe');
  press('Europe');
  press('Done');
  // The day row already has the market that was just chosen, before "Apply"; the empty
  // `datePicker` reaches it as null.
  press('Europe null');
  press('Apply');
  // The opening value lacks `datePicker`, as an empty string filters nothing, but keeps
  // `isCumulative`, as false is a value.
  expect(onApplyFilters).toHaveBeenCalledWith(
    {
      filters: {},
      facets: { marketMOC: 'Europe', datePicker: '03/04/2025', isCumulative: true },
    },
    { filters: {}, facets: { marketMOC: 'Asia', isCumulative: false } },
  );

  // The defaults equal the opening values here, so the reset leaves nothing to apply.
  press('Reset All');
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled();
});
