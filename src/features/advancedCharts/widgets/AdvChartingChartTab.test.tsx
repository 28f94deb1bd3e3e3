import { NavigationContainer } from '@react-navigation/native';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act } from '@testing-library/react-native';

import { configService } from '@/config/configService';
import { chartReducer } from '@/features/charts/slice';
import { getActiveWorkspaceContainers } from '@/features/workspace/selectors';
import { fetchActiveWorkspacesSuccess, workspaceReducer } from '@/features/workspace/slice';
import type { ScreenNavigation } from '@/hub/routes';
import { renderComponent } from '@/testing/renderComponent';

import { AdvChartingChartTab } from './AdvChartingChartTab';
import { WidgetChart } from './WidgetChart';

jest.mock('./WidgetChart', () => ({ WidgetChart: jest.fn(() => null) }));

const kept = { layoutName: 'Chart_a', layoutId: '1' };

const toContainer = (id: string, layout?: object) => ({
  id: `card ${id}`,
  definitionName: 'advancedCharting',
  activeWidgetId: id,
  widgets: [{ id, title: id, data: { widgetId: id, ...kept, layout } }],
  data: {},
});

const own = expect.stringMatching(/^Chart_(?!a$)/);

test.each([
  ['beside its original', [toContainer('original')], toContainer('copy'), ['Chart_a', own]],
  ['in another workspace', [], toContainer('copy'), [own]],
  ['with a layout that it holds itself', [], toContainer('copy', { studies: 0 }), ['Chart_a']],
])('a copied chart %s changes no other', async (_, others, copy, names) => {
  jest.spyOn(configService.featureFlags, 'getValue').mockReturnValue(true);
  const { store, rerender } = renderComponent(<></>, {
    reducers: { chart: chartReducer, workspace: workspaceReducer },
  });
  const pages = [{ id: 'page', name: 'Page1', containers: [...others, copy] }];
  const payload = { activePageId: 'page', isFavorite: false, pages };
  const activeWorkspaceData = { id: 'desk', configKey: { name: 'Desk' }, payload };
  store.dispatch(fetchActiveWorkspacesSuccess({ activeWorkspaceData }));

  rerender(
    <QueryClientProvider client={new QueryClient()}>
      <NavigationContainer>
        <AdvChartingChartTab
          isActiveWidget
          activeWidgetId="copy"
          activeWidgetIndex={0}
          currentContainer={copy}
          isPublic={false}
          onDataLoaded={jest.fn()}
          viewType="Carousel"
          widgetMainTitle=""
          widgetNavigation={{} as ScreenNavigation}
          widgetTabData={copy.widgets[0]!.data}
        />
      </NavigationContainer>
    </QueryClientProvider>,
  );
  async function change(layout: object) {
    const { onEvent } = jest.mocked(WidgetChart).mock.lastCall![0];
    // The page names the layout that it has opened, until it has saved another one.
    await act(async () => onEvent?.({ type: 'onChartLayoutChanged', data: { ...kept, layout } }));
    const { containers } = getActiveWorkspaceContainers(store.getState());
    return containers.map(({ widgets }) => widgets[0]?.data.layoutName);
  }

  const changed = await change({ studies: 1 });
  expect(changed).toEqual(names);
  expect(await change({ studies: 2 })).toEqual(changed);
});
