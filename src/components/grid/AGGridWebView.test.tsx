import { act } from '@testing-library/react-native';
import { createRef } from 'react';

import { NavigationService } from '@/hub/NavigationService';
import type { LocalPageProps } from '@/platform/pages/LocalPage';
import { changeRegionalSettings } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';
import { ForceThemeContext } from '@/theme/ForceThemeContext';

import { AGGridWebView, type GridHandle } from './AGGridWebView';
import type { GridPageFunctions, GridPageMessage } from './gridPageTypes';

type PageProps = LocalPageProps<GridPageFunctions, GridPageMessage>;
const mockPage: { calls: [string, ...unknown[]][]; hasLoaded: boolean; props?: PageProps } = {
  calls: [],
  hasLoaded: false,
};

jest.mock('@/platform/pages/LocalPage', () => ({
  LocalPage: (props: PageProps) => {
    mockPage.props = props;
    const call = (...values: [string, ...unknown[]]) => {
      if (mockPage.hasLoaded) mockPage.calls.push(values);
    };
    if (typeof props.ref === 'object' && props.ref) props.ref.current = { call };
    return null;
  },
}));

const load = () => {
  mockPage.hasLoaded = true;
  act(() => mockPage.props?.onLoadEnd?.());
};
const say = (message: GridPageMessage) => act(() => mockPage.props?.onMessage?.(message));
const rows = [{ Symbol: 'PCAAS00' }];

beforeEach(() => {
  mockPage.calls = [];
  mockPage.hasLoaded = false;
});

test('tells the page how to start, and gives it the current rows whenever it is ready', () => {
  const params = { contextMenuTabs: ['generalMenuTab'], theme: 'own' } as const;
  const draw = (data: typeof rows) => (
    <AGGridWebView
      additionalNativeGridParams={params}
      data={data}
      initialGridColumnState={null}
      sourceFile="symbols-grid"
    />
  );
  const { rerender } = renderComponent(draw([]));
  load();
  const [[, init] = []] = mockPage.calls;
  expect(JSON.stringify(init)).toBe(
    '{"theme":"own","userUTCOffset":0,"userTimeZone":"UTC","initialGridColumnState":null,"contextMenuTabs":["generalMenuTab"]}',
  );

  say({ type: 'onGridReady' });
  rerender(draw(rows));
  expect(mockPage.calls.slice(1)).toEqual([['setData', []]]);
  say({ type: 'onGridReady' });
  expect(mockPage.calls.slice(2)).toEqual([['setData', rows]]);
});

test('shows the notices of the page, and outlives a screen that fails at a message', () => {
  const show = jest.fn();
  NavigationService.initNotificationRef({ show, hide: () => {} });
  const heard: string[] = [];
  const onEvent = ({ type }: GridPageMessage) => {
    heard.push(type);
    if (type === 'onGridReady') throw new Error('The screen is gone');
  };
  renderComponent(<AGGridWebView data={rows} onEvent={onEvent} sourceFile="map-search" />);
  load();
  say({ type: 'onGridReady' });
  expect(mockPage.calls.map(([name]) => name)).toEqual(['init']);
  say({ type: 'onShowMessage', payload: { i18n: 'common.emptyTitle' } });
  expect(show).toHaveBeenCalledWith({ message: 'No Data Available' });
  expect(heard).toEqual(['onGridReady', 'onShowMessage']);
});

test('hands later changes to the page, and the theme when that changes', () => {
  const grid = createRef<GridHandle>();
  const draw = (theme: 'dark' | 'light') => (
    <ForceThemeContext value={theme}>
      <AGGridWebView data={[]} ref={grid} sourceFile="symbols-grid" />
    </ForceThemeContext>
  );
  const { rerender } = renderComponent(draw('light'));
  load();
  grid.current?.addItems(rows, 3);
  grid.current?.setSelectMode(true);
  rerender(draw('dark'));
  expect(mockPage.calls.slice(1)).toEqual([
    ['addItems', rows, 3],
    ['setSelectMode', true],
    ['setTheme', 'dark'],
  ]);
});

test('reads the dates of its rows in the order in which they are written, also after a change', () => {
  const { store } = renderComponent(<AGGridWebView data={rows} sourceFile="symbols-grid" />);
  expect(mockPage.props?.injectedScript).toContain('"dateOrder":"MDY"');
  act(() => void store.dispatch(changeRegionalSettings({ culture: 'de-DE' })));
  expect(mockPage.props?.injectedScript).toContain('"dateOrder":"DMY"');
});
