import { act } from '@testing-library/react-native';
import { useSelector } from 'react-redux';

import { MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { hasFirstLevelMenuAccess } from '@/store/menu/selectors';
import { fetchMenu, fetchMenuFail, fetchMenuSuccess, menuReducer } from '@/store/menu/slice';
import { UserPages } from '@/store/user/userPages';
import { renderComponent } from '@/testing/renderComponent';

import { useWorkspacePress } from './useWorkspacePress';

const hasWorkspacePage = hasFirstLevelMenuAccess(UserPages.workspaceZeltPlus);
const items = [{ code: UserPages.workspaceZeltPlus, title: 'Workspace', items: [] }];

test.each([
  { name: 'opens it once the menu is there', after: ['press', 'fail', 'load'], asks: 1, opens: 1 },
  {
    name: 'is over when it was told of',
    after: ['press', 'fail', 'fail', 'load'],
    asks: 1,
    opens: 0,
  },
  {
    name: 'does not begin a load anew',
    after: ['fail', 'press', 'press', 'load'],
    asks: 1,
    opens: 1,
  },
  { name: 'tells that its right has gone', after: ['press', 'lose'], asks: 0, opens: 0, tells: 1 },
])('a press on the workspace $name', ({ after, asks, opens, tells = 0 }) => {
  const navigate = jest.fn();
  const show = jest.fn();
  jest.spyOn(NavigationService, 'getNotificationManager').mockReturnValue({ show, hide() {} });
  let press = () => {};
  function Bar() {
    press = useWorkspacePress({ navigate }, useSelector(hasWorkspacePage), 'news');
    return null;
  }
  const { store, actions } = renderComponent(<Bar />, { reducers: { menu: menuReducer } });
  const steps: Record<string, () => unknown> = {
    press: () => press(),
    fail: () => store.dispatch(fetchMenuFail(new Error('cut off'))),
    load: () => store.dispatch(fetchMenuSuccess({ menuData: items, defaultMenuConfig: [] })),
    lose: () => store.dispatch(fetchMenuSuccess({ menuData: [], defaultMenuConfig: [] })),
  };
  act(() => void store.dispatch(fetchMenu({ silent: true })));
  for (const step of after) act(() => void steps[step]?.());

  expect(actions.filter(fetchMenu.match)).toHaveLength(1 + asks);
  expect(navigate.mock.calls).toEqual(Array(opens).fill([MENU_ROUTES.Workspace]));
  expect(show).toHaveBeenCalledTimes(tells);
});
