import { act, fireEvent, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Animated, AppState } from 'react-native';

import type { PriceSymbol } from '@/records/prices/types';
import { renderComponent } from '@/testing/renderComponent';
import { MINUTE } from '@/utils/durations';

import { SymbolItem, type SymbolItemProps } from './SymbolItem';

// Gestures are tested in a browser.
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => ({
  __esModule: true,
  default: ({ children }: PropsWithChildren) => children,
}));

const brent: PriceSymbol = {
  Symbol: 'PCA123',
  Description: 'Dated Brent',
  Currency: 'USD',
  UOM: 'BBL',
  Price: '77.72345',
  DeltaPrice: '-2.16',
  DeltaPercent: '-2.70',
  AssessmentDate: '2024-05-01T00:00:00',
};

const draw = (item: PriceSymbol, props: Partial<SymbolItemProps> = {}) =>
  renderComponent(<SymbolItem item={item} {...props} />);

/** The text of the price, which is an element of its own inside its touch area. */
const findPrice = () =>
  screen.queryAllByTestId('price-value', { includeHiddenElements: true }).at(-1);
const readPrice = () => findPrice()?.props.children;

test('a tap shows all digits of a price, and another the short form', () => {
  draw(brent);
  expect(screen.getByTestId('symbol-details')).toHaveTextContent('PCA123 - 5/1/2024 - USD/bbl');
  const shown = [0, 1, 2].map(() => {
    const price = readPrice();
    fireEvent.press(findPrice() ?? screen.root);
    return price;
  });
  expect(shown).toEqual(['USD77.723', 'USD77.72345', 'USD77.723']);
});

test.each<[string, PriceSymbol, Partial<SymbolItemProps>, unknown]>([
  ['NA', { ...brent, Price: 'NA' }, {}, 'NA'],
  ['no price', { ...brent, Price: '' }, {}, 'NA'],
  ['NA in a tile', { ...brent, Price: 'N/A' }, { itemViewStyle: 'tile' }, 'NA'],
  ['no price on a short line', { ...brent, Price: '' }, { itemViewStyle: 'compact' }, 'NA'],
  ['a code on a short line', { Symbol: 'PCA123' }, { itemViewStyle: 'compact' }, undefined],
  ['a price without its currency', brent, { includeCurrencyToPrice: false }, 77.723],
  ['a code without a price', { Symbol: 'PCA123' }, {}, undefined],
])('%s is shown as it is', (_name, item, props, text) => {
  draw(item, props);
  expect(readPrice()).toBe(text);
  expect(screen.queryByTestId('no-data') !== null).toBe(!item.Description);
});

test('a row lights up when another price comes, not when it is drawn', () => {
  const start = jest.fn();
  const timing = jest.spyOn(Animated, 'timing').mockReturnValue({ start, stop() {}, reset() {} });
  const { rerender } = draw({ ...brent, Price: '' });
  const change = (item: PriceSymbol) => {
    rerender(<SymbolItem item={item} />);
    return start.mock.calls.length;
  };
  expect([
    change(brent),
    change({ ...brent }),
    change({ ...brent, Price: '76.10' }),
    change({ ...brent, Price: '75.10' }),
  ]).toEqual([0, 0, 1, 1]);

  act(() => start.mock.calls[0]?.[0]({ finished: true }));
  expect(change({ ...brent, Price: '74.10' })).toBe(2);
  timing.mockRestore();
});

test('a price is shown and spoken of as old when its day is over, though its row stays on the screen', () => {
  AppState.currentState = 'active';
  jest.useFakeTimers({ now: new Date('2024-05-02T15:28:00Z') });
  draw(brent);
  const isOld = () => [
    screen.queryAllByText('y', { includeHiddenElements: true }).length > 0,
    screen.queryByLabelText(/Y icon/) !== null,
  ];
  const before = isOld();
  act(() => jest.advanceTimersByTime(3 * MINUTE));
  expect([before, isOld()]).toEqual([
    [false, false],
    [true, true],
  ]);
  jest.useRealTimers();
});

test('who cannot swipe reaches the buttons of a row by their names', () => {
  const pressed: string[] = [];
  const button = (label: string) => ({ label, onPress: () => pressed.push(label) });
  draw(brent, {
    actions: ['More', 'Alert', 'Watchlist'].map(button),
    leftSwipeActions: [button('Remove')],
    contextMenuAction: () => pressed.push('menu'),
    itemViewStyle: 'compact',
    onPress: () => {},
  });
  const panel = screen.getByTestId('touchable-item');
  const names = panel.props.accessibilityActions.map(({ name }: { name: string }) => name);
  for (const actionName of names) {
    fireEvent(panel, 'accessibilityAction', { nativeEvent: { actionName } });
  }
  expect(pressed).toEqual(['menu', 'More', 'Alert', 'Watchlist', 'Remove']);
});
