import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { configService } from '@/config/configService';
import { MAIN_ROUTES } from '@/hub/names';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import { fetchMenuFail, fetchMenuSuccess, menuReducer, setMenuConfig } from '@/store/menu/slice';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';

import { useBarItems } from './useBarItems';

test('the workspace stays on the bar until the menu tells that its right has gone', () => {
  jest.spyOn(configService.featureFlags, 'getValue').mockReturnValue(true);
  const { store } = createTestStore({ reducers: { menu: menuReducer } });
  const config = defaultMenuConfigConstant.map((item) => ({
    ...item,
    params: { ...item.params, isSelected: item.name === MAIN_ROUTES.Workspace },
  }));
  store.dispatch(setMenuConfig({ config }));
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  const { result } = renderHook(useBarItems, { wrapper });
  const load = (code: string) =>
    fetchMenuSuccess({ menuData: [{ code, title: 'Any', items: [] }], defaultMenuConfig: [] });

  expect(result.current).toHaveLength(1);
  act(() => void store.dispatch(fetchMenuFail({})));
  expect(result.current).toHaveLength(1);
  act(() => void store.dispatch(load('other')));
  expect(result.current).toHaveLength(0);
  act(() => void store.dispatch(load(UserPages.workspaceZeltPlus)));
  expect(result.current).toHaveLength(1);
});
