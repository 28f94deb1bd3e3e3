import { act, screen } from '@testing-library/react-native';

import { alertFeedReducer } from '@/features/alerts/feed/slice';
import { fetchMenu, fetchMenuFail, fetchMenuSuccess, menuReducer } from '@/store/menu/slice';
import { renderComponent } from '@/testing/renderComponent';

import { MainPage } from './MainPage';

const reducers = { menu: menuReducer, alertFeed: alertFeedReducer };

test('the menu stays in reach while it is loaded again after a failure', async () => {
  const { store } = renderComponent(<MainPage />, { reducers });
  act(() => void store.dispatch(fetchMenu()));
  act(() => void store.dispatch(fetchMenuFail(new Error('cut off'))));
  act(() => void store.dispatch(fetchMenu({ silent: true })));
  expect(screen.getByText('Support')).toBeTruthy();
});

test('the menu stays in reach while it is loaded again', async () => {
  const { store } = renderComponent(<MainPage />, { reducers });
  act(() => void store.dispatch(fetchMenu()));
  expect(screen.queryByText('Support')).toBeNull();

  const menuData = [{ title: 'Oil', items: [] }];
  act(() => void store.dispatch(fetchMenuSuccess({ menuData, defaultMenuConfig: [] })));
  act(() => void store.dispatch(fetchMenu({ silent: true })));
  expect(screen.getByText('Support')).toBeTruthy();
});
