import { fireEvent, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { alertsReducer, setPriceAlert } from '@/features/alerts/slice';
import { createRecord } from '@/features/watchlists/lists';
import {
  setSymbolsToWatchlist,
  setWatchLists,
  watchlistsReducer,
} from '@/features/watchlists/slice';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { renderComponent } from '@/testing/renderComponent';

import { WatchlistSymbolItem, type WatchlistSymbolItemProps } from './WatchlistSymbolItem';

// Gestures are tested in a browser.
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => ({
  __esModule: true,
  default: ({ children }: PropsWithChildren) => children,
}));

const dubai: PriceSymbol = { Symbol: 'PCX001', Description: 'Dubai', Price: '77.65' };

function draw(props: Partial<WatchlistSymbolItemProps> = {}) {
  const onDelete = jest.fn();
  const show = jest.fn();
  NavigationService.initOverlayRef({
    show,
    hide: () => {},
    updateParams: () => {},
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
  const { store, actions } = renderComponent(
    <WatchlistSymbolItem item={dubai} onDelete={onDelete} {...props} />,
    { reducers: { alerts: alertsReducer, watchLists: watchlistsReducer } },
  );
  store.dispatch(setWatchLists({ a: createRecord({ key: 'a', name: 'Oil', codes: ['PCA123'] }) }));
  const row = screen.getByTestId('touchable-item');
  return {
    actions,
    onDelete,
    show,
    act: (actionName: string) =>
      fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName } }),
  };
}

test('a screen reader has an action for each button of a row', () => {
  const { act, actions, onDelete, show } = draw();
  act('Alert');
  act('Watchlist');
  expect(actions).toContainEqual(
    setPriceAlert({ symbol: { Symbol: 'PCX001', Description: 'Dubai' }, isAlerted: true }),
  );
  expect(actions).toContainEqual(
    setSymbolsToWatchlist({ watchlistKey: 'a', symbols: [dubai], type: 'add' }),
  );
  act('More');
  expect(show).toHaveBeenCalledWith(
    expect.objectContaining({ id: Overlays.ContextMenuScreenCompSheet }),
  );
  act('Remove');
  expect(onDelete).toHaveBeenCalledWith('PCX001');
});

test.each<[string, Partial<WatchlistSymbolItemProps>, string[]]>([
  ['of the service', { isTavrinWatchlist: true }, ['More', 'Alert', 'Watchlist']],
  ['that is read only', { onlyView: true }, []],
])('a row %s offers no more than it can do', (_what, props, names) => {
  draw(props);
  const { accessibilityActions = [] } = screen.getByTestId('touchable-item').props;
  const offered = accessibilityActions.map(({ name }: { name: string }) => name);
  expect(offered.filter((name: string) => name !== 'Actions Button')).toEqual(names);
});
