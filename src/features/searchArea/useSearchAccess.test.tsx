import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { configService } from '@/config/configService';
import type { SearchTab } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import {
  fetchFeatureLevelEntitlement,
  menuReducer,
  setFeatureLevelEntitlement,
} from '@/store/menu/slice';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';
import { giveRights } from '@/testing/giveRights';

import { useSearchAccess } from './useSearchAccess';

const other = [{ code: 'other' }];

test.each<[string, SearchTab, string[], { code: string }[], boolean, RegExp]>([
  ['a tab with its right', 'search/news', [UserPages.news], [], true, /^$/],
  ['a tab without it', 'search/marketReports', [UserPages.news], [], false, /subscription/],
  ['profiles without their right', 'search/profiles', [UserPages.news], other, false, /subscri/],
  ['profiles whose right is unknown', 'search/profiles', [UserPages.news], [], false, /an issue/],
])('%s', (_what, tab, pages, items, isOffered, notice) => {
  jest.spyOn(configService.featureFlags, 'getValue').mockReturnValue(true);
  const show = jest.fn();
  jest.spyOn(NavigationService, 'getNotificationManager').mockReturnValue({ show, hide() {} });
  const { store, getTypes } = createTestStore({ reducers: { menu: menuReducer } });
  giveRights(store, ...pages);
  store.dispatch(setFeatureLevelEntitlement({ items }));
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );

  const { result } = renderHook(useSearchAccess, { wrapper });
  expect(result.current(tab)).toBe(isOffered);
  expect(show.mock.calls.map(([{ message }]) => message).join()).toMatch(notice);
  // Pressed again, it opens.
  const isAsked = getTypes().includes(fetchFeatureLevelEntitlement.type);
  expect(isAsked).toBe(tab === 'search/profiles' && items.length === 0);
});
