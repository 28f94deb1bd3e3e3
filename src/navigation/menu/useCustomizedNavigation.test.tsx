import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import { menuReducer, setMenuConfig } from '@/store/menu/slice';
import { login } from '@/store/user/slice';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';

import { getChosen, getOffered, isBarFull } from '../customization/barChoice';
import { useCustomizedNavigation } from './useCustomizedNavigation';

test('what the user may no longer see leaves its place on the bar free, and comes back with the right', () => {
  const { store } = createTestStore({ reducers: { menu: menuReducer } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  const open = (...pages: string[]) => {
    const user = { email: 'a@example.com', token: { access_token: '' }, pages };
    store.dispatch(
      login({
        user: { ...user, internalUser: false, isLMEUser: false },
        method: 'credentials',
        isTablet: false,
      }),
    );
    const { result, unmount } = renderHook(() => useCustomizedNavigation(true), { wrapper });
    unmount();
    return result.current.demoMenuConfig;
  };

  const few = open(UserPages.news, UserPages.reports);
  expect(getChosen(few).map(({ name }) => name)).toEqual(['news', 'search']);
  expect(isBarFull(few)).toBe(false);

  store.dispatch(setMenuConfig({ config: few }));
  const all = open(...Object.values(UserPages));
  expect(all).toHaveLength(defaultMenuConfigConstant.length);
  expect(getOffered(all, defaultMenuConfigConstant).map(({ name }) => name)).toContain('watchlist');
});
