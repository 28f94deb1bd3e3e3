import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { configService } from '@/config/configService';
import { getActiveWidgetInfo, getContainerById } from '@/features/workspace/selectors';
import {
  deleteActiveContainer,
  deleteWidgetTab,
  fetchActiveWorkspacesSuccess,
  setActiveContainerId,
  workspaceReducer,
} from '@/features/workspace/slice';
import { useWidget } from '@/features/workspace/useWidget';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';
import type { ScreenNavigation } from '@/hub/routes';
import { renderComponent } from '@/testing/renderComponent';

import { MultiViewMain } from './cards/MultiViewMain';
import { ExpandedViewMain } from './expanded/ExpandedViewMain';
import { getWidgetConfig } from './getWidgetConfig';

jest.mock('./getWidgetConfig', () => ({ getWidgetConfig: jest.fn() }));
jest.mock('@/services/usage/filterEvents');

const drawn = jest.fn<void, [name: string, hook: ReturnType<typeof useWidget>]>();
const getHook = (name: string) => drawn.mock.calls.findLast(([other]) => other === name)![1];

function Probe(props: AnyWidgetProps<string>) {
  const { activeWidgetId: id, widgetTabData } = props;
  drawn(`${props.isMiniView ? 'card' : 'full'} ${id}`, useWidget(props, `rows of ${id}`));
  if (widgetTabData.isBroken) throw new Error('broken');
  return props.isMiniView ? <Text>{`${id} shows ${props.updatedData}`}</Text> : null;
}

const toContainer = (id: string, ...tabs: string[]) => ({
  id,
  definitionName: 'list',
  activeWidgetId: tabs[0] ?? '',
  widgets: tabs.map((tab) => ({ id: tab, title: tab, data: { widgetId: tab } })),
  data: {},
});

/** The cards of two containers, behind the full view of the first. */
async function setUp() {
  jest.mocked(getWidgetConfig).mockReturnValue({ component: Probe, miniComponent: Probe });
  jest.spyOn(configService.featureFlags, 'getValue').mockReturnValue(true);
  const { store, rerender } = renderComponent(<></>, { reducers: { workspace: workspaceReducer } });
  const containers = [toContainer('first', 'A', 'B', 'C'), toContainer('second', 'X')];
  const pages = [{ id: 'page', name: 'Page1', containers }];
  const payload = { activePageId: 'page', isFavorite: false, pages };
  const activeWorkspaceData = { id: 'desk', configKey: { name: 'Desk' }, payload };
  store.dispatch(fetchActiveWorkspacesSuccess({ activeWorkspaceData }));
  store.dispatch(setActiveContainerId({ containerId: 'first', index: 0 }));

  const onClose = jest.fn();
  rerender(
    <NavigationContainer>
      <MultiViewMain isListFocused={false} onOpen={jest.fn()} />
      <ExpandedViewMain navigation={{} as ScreenNavigation} onClose={onClose} />
    </NavigationContainer>,
  );
  await act(async () => {});
  const getData = (id: string) =>
    getContainerById(id)(store.getState())?.widgets.map(({ data }) => data.note);
  return { store, onClose, getData };
}

const select = (tab: string) => fireEvent.press(screen.getByRole('tab', { name: tab }));
const hidden = { includeHiddenElements: true };

test('the card shows what its selected tab has published, whatever a hidden one says', async () => {
  await setUp();
  select('B');
  expect(screen.getByText('B shows rows of B', hidden)).toBeTruthy();
  select('A');
  act(() => getHook('full B').publish('late rows'));

  expect(screen.getByText('A shows rows of A', hidden)).toBeTruthy();
  expect(screen.getByText('X shows null', hidden)).toBeTruthy();
  expect(getHook('full B').isActive).toBe(false);
});

test('a late write goes to its own tab, or nowhere when that is gone', async () => {
  const { store, onClose, getData } = await setUp();
  select('B');
  act(() => getHook('full A').saveData({ note: 'late' }));
  expect(getData('first')).toEqual(['late', undefined, undefined]);

  act(() => void store.dispatch(deleteActiveContainer()));
  act(() => getHook('full A').saveData({ note: 'too late' }));
  expect(getData('second')).toEqual([undefined]);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('the store names the tab that takes the place of a deleted one', async () => {
  const { store } = await setUp();
  select('B');
  act(() => void store.dispatch(deleteWidgetTab({ widegetID: 'B' })));
  expect(getActiveWidgetInfo(store.getState())).toEqual({ widgetId: 'C', widgetIndex: 1 });
});

test('a change in one widget draws no other again', async () => {
  await setUp();
  select('B');
  const { saveData } = getHook('full B');
  drawn.mockClear();
  act(() => saveData({ note: 'changed' }));
  expect(drawn.mock.calls.map(([name]) => name).toSorted()).toEqual(['card B', 'full B']);
});

test('a widget that cannot be drawn leaves the others and its own header alone', async () => {
  await setUp();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  act(() => getHook('full A').saveData({ isBroken: true }));
  expect(screen.getAllByText('Retry', hidden)).toHaveLength(2);

  select('B');
  expect(screen.getByText('B shows rows of B', hidden)).toBeTruthy();
  expect(screen.getByText('X shows null', hidden)).toBeTruthy();
});
