import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { addToFavorites, favoritesReducer, getFavoriteItems } from '@/features/bookmarks/favorites';
import { MAIN_ROUTES } from '@/hub/names';
import { renderComponent } from '@/testing/renderComponent';

import { TemplateReportIcon } from './TemplateReportIcon';

// Usage events are sent later.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('reports are known as saved under any title, and can be removed', () => {
  const routeParams = { serviceLine: 'Crude Oil', reportType: 'Market Reports' };
  const params = { ...routeParams, title: 'Market Report' };
  const { store } = renderComponent(
    <NavigationContainer>
      <TemplateReportIcon name={params.title} params={params} subName={params.title} />
    </NavigationContainer>,
    { reducers: { favorites: favoritesReducer } },
  );
  act(() => {
    store.dispatch(
      addToFavorites({
        id: 'templateReport/Crude OilInformes de mercado',
        route: MAIN_ROUTES.TemplateReports,
        name: 'Informes de mercado',
        routeParams,
        fromScreen: '',
      }),
    );
  });
  fireEvent.press(screen.getByRole('button'));
  expect(getFavoriteItems(store.getState())).toEqual([]);
});
