import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import {
  calcWlMenuActions,
  MenuType,
  priceProfileTopMenuActions,
  searchPriceItemMoreMenuActions,
} from '@/components/menus/contextMenuActions';
import { LoadType } from '@/constants/contentEnums';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import { fetchPriceProfile, renewPriceProfile } from '@/features/prices/actions';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { eventBus } from '@/hub/eventBus';
import type { SymbolMetadata } from '@/records/prices/types';
import { UserPages } from '@/store/user/userPages';
import { getButtonLabels } from '@/testing/getButtonLabels';
import { giveRights } from '@/testing/giveRights';
import { renderComponent } from '@/testing/renderComponent';

import { usePriceProfile } from '../usePriceProfile';
import { PricePillsMenuOptions } from './PricePillsMenuOptions';

jest.mock('@/features/alerts/useHandleAlertPress');
jest.mock('@/features/watchlists/useAddToWatchlist');
jest.mock('@/features/prices/actions', () => {
  const actions = jest.requireActual('@/features/prices/actions');
  const watched = Object.assign(jest.fn(actions.fetchPriceProfile), actions.fetchPriceProfile);
  return { ...actions, fetchPriceProfile: watched };
});
jest.mock('@/features/prices/components/SymbolItemContainer', () => ({
  SymbolItemContainer: jest.fn(),
}));
jest.mock('../usePriceProfile');

let events: string[];
const note = (event: string) => () => void events.push(event);
beforeEach(() => {
  events = [];
});

const metadata = { Symbol: 'PCAAS00', Description: 'Dated Brent' } as SymbolMetadata;

const openMenu = (
  props: Partial<React.ComponentProps<typeof PricePillsMenuOptions>>,
  isLoaded = true,
  pages: string[] = [UserPages.list],
) => {
  const profile: Partial<ReturnType<typeof usePriceProfile>> = isLoaded
    ? { symbolMetadata: metadata }
    : { loadType: LoadType.Load };
  jest.mocked(usePriceProfile).mockReturnValue(profile as ReturnType<typeof usePriceProfile>);
  const menu = renderComponent(
    <PricePillsMenuOptions
      actionItems={searchPriceItemMoreMenuActions}
      onDismiss={note('close')}
      symbol="PCAAS00"
      {...props}
    />,
  );
  act(() => giveRights(menu.store, ...pages));
  return menu;
};

beforeEach(() => {
  jest.mocked(fetchPriceProfile).mockClear();
  jest
    .mocked(useHandleAlertPress)
    .mockReturnValue({ isAlerted: true, handleAlertPress: note('alert') } as ReturnType<
      typeof useHandleAlertPress
    >);
  jest.mocked(useAddToWatchlist).mockReturnValue({
    onAddToWatchlist: (item) => void events.push(`add ${item.Symbol}`),
  } as ReturnType<typeof useAddToWatchlist>);
  jest
    .mocked(SymbolItemContainer)
    .mockImplementation(({ item, forceViewMode }) => (
      <Text>{`${item.Description} ${forceViewMode}`}</Text>
    ));
});

test.each([
  [undefined, 'default', 1],
  [MenuType.WatchlistSymbolMenu, 'chart', 1],
  [MenuType.PriceProfileTopMenu, 'chart', 0],
])('opened as %s its row is in %s view after %s loads', (menuType, viewMode, loads) => {
  openMenu({ menuType });
  expect(screen.getByText(`Dated Brent ${viewMode}`)).toBeTruthy();
  expect(fetchPriceProfile).toHaveBeenCalledTimes(loads);
});

test('its price moves with that of the row behind it, which a corrected earlier day leaves', () => {
  openMenu({});
  const hear = (symbol: string, value: number, dateTime = new Date().toISOString()) =>
    act(() => eventBus.emitItem({ symbol, value, dateTime }));
  hear('PCAAS00', 81);
  hear('PCAAS00', 70, '2026-01-05T00:00:00');
  hear('PCX001', 77);
  expect(jest.mocked(SymbolItemContainer).mock.lastCall?.[0].item).toMatchObject({ Price: 81 });
});

test('a price that comes while the menu reads its own is read again, as that answer may be older', () => {
  const { actions } = openMenu({}, false);
  const dateTime = new Date().toISOString();
  for (const symbol of ['PCX001', 'PCAAS00']) {
    act(() => eventBus.emitItem({ symbol, value: 81, dateTime }));
  }
  expect(actions.filter(renewPriceProfile.match)).toEqual([renewPriceProfile({ id: 'PCAAS00' })]);
});

test('closes before it acts, and adds a symbol whose profile has not come', () => {
  const { unmount } = openMenu({});
  expect(getButtonLabels()).toEqual([
    'Add to Watchlist',
    'Remove Alert',
    'Related News',
    'Share',
    'View Price Profile',
  ]);
  fireEvent.press(screen.getByText('Add to Watchlist'));
  fireEvent.press(screen.getByText('Remove Alert'));
  expect(events).toEqual(['close', 'add PCAAS00', 'close', 'alert']);
  unmount();

  events = [];
  openMenu({}, false);
  fireEvent.press(screen.getByText('Add to Watchlist'));
  expect(events).toEqual(['close', 'add PCAAS00']);
});

test('without the right to watchlists it adds to none', () => {
  openMenu({}, true, []);
  expect(getButtonLabels()).not.toContain('Add to Watchlist');
});

test('opens the profile in the navigator of its widget, on the news when asked for them', () => {
  const navigate = jest.fn();
  openMenu({ localNavigation: { navigate } });
  const profile = { id: 'PCAAS00', description: 'Dated Brent' };
  fireEvent.press(screen.getByText('View Price Profile'));
  expect(navigate).toHaveBeenLastCalledWith('priceProfile', profile);
  fireEvent.press(screen.getByText('Related News'));
  const news = { ...profile, initialRoute: 'priceProfile/commentary' };
  expect(navigate).toHaveBeenLastCalledWith('priceProfile', news);
});

test('a calculated series has one row and no header, and loads no profile', () => {
  openMenu({ actionItems: calcWlMenuActions, isCalculation: true });
  expect(getButtonLabels()).toEqual(['Remove from Watchlist']);
  expect(fetchPriceProfile).not.toHaveBeenCalled();
  expect(screen.queryByText(/Dated Brent/)).toBeNull();
});

test('the profile offers to save the symbol or to forget it', () => {
  openMenu({
    actionItems: priceProfileTopMenuActions,
    isFavorited: true,
    bookmarkLabel: 'removeBookmark',
  });
  expect(getButtonLabels().at(-1)).toBe('Remove from Saved Items');
});
