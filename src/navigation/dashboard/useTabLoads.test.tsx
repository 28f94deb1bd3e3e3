import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { DASHBOARD_TABS } from '@/hub/names';
import {
  fetchFeatureLevelEntitlement,
  fetchMenu,
  fetchMenuSuccess,
  menuReducer,
  setFeatureLevelEntitlement,
} from '@/store/menu/slice';
import { createTestStore } from '@/testing/createTestStore';

import { useTabLoads } from './useSignedInDuties';

const menuData = [{ title: 'Oil', items: [] }];

test.each([
  [DASHBOARD_TABS.Menu, fetchMenu(), fetchMenuSuccess({ menuData, defaultMenuConfig: [] })],
  [
    DASHBOARD_TABS.Search,
    fetchFeatureLevelEntitlement(),
    setFeatureLevelEntitlement({ items: [] }),
  ],
])('who opens the tab %s asks for its menu until it is there', (tab, load, success) => {
  const { store, getTypes } = createTestStore({ reducers: { menu: menuReducer } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  const { result } = renderHook(useTabLoads, { wrapper });
  const countLoads = () => getTypes().filter((type) => type === load.type).length;

  store.dispatch(load);
  result.current(tab);
  expect(countLoads()).toBe(2);
  store.dispatch(success);
  result.current(tab);
  expect(countLoads()).toBe(2);
});
