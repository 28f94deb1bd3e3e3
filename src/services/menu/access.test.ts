/*
 * Checks who may open a page, and that a refusal shows one message. Each row signs in a user with
 * the given rights, puts a menu cleaned by fromBffMenu into the store, and calls checkAccess with
 * a page.
 */
import { NavigationService } from '@/hub/NavigationService';
import { fetchMenuSuccess, menuReducer } from '@/store/menu/slice';
import { login } from '@/store/user/slice';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';

import { checkAccess } from './access';
import { fromBffMenu } from './menuApi';

type Page = Parameters<typeof checkAccess>;

const topic = (title: string, isAuthorized: boolean) => ({
  title,
  url: `#tavrin/topic?serviceline=Base%20Metals&topic=${encodeURIComponent(title)}`,
  isAuthorized,
});

/**
 * The locked topic lies inside a group without an address, so it is found only if nested items are
 * searched, too.
 */
const items = [topic('Copper', true), { title: 'More', items: [topic('Rare Earths', false)] }];
const topicPage = (commodity: string): Page => [
  'topicPage',
  { serviceline: 'Base Metals', commodity },
];
const profilePage: Page = ['analyticsReports', { dataType: 'Crude Oil_profiles' }];

// The menu's verdict goes first: Rare Earths stays shut despite the right to topics, and Copper
// opens without it. Tin is in no menu item, so the rights decide, as they do for the pages after
// it.
test.each<[string, Page, string[], boolean]>([
  ['a topic that the menu locks', topicPage('Rare Earths'), [UserPages.topic], false],
  ['a topic that the menu offers', topicPage('Copper'), [], true],
  ['a topic of another menu', topicPage('Tin'), [], false],
  ['the same with the right to topics', topicPage('Tin'), [UserPages.topic], true],
  ['profiles without their right', profilePage, [UserPages.reports], false],
  ['profiles with their right', profilePage, [UserPages.profiles], true],
  ['reports of a sector', ['templateReports'], [], false],
  ['a page that needs no right', ['support'], [], true],
])('%s', (_name, target, pages, isOpen) => {
  const show = jest.fn();
  jest.spyOn(NavigationService, 'getNotificationManager').mockReturnValue({ show, hide() {} });
  const { store } = createTestStore({ reducers: { menu: menuReducer } });
  const user = { token: null, internalUser: false, isLMEUser: false, pages };
  store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  store.dispatch(fetchMenuSuccess({ menuData: fromBffMenu(items), defaultMenuConfig: [] }));

  expect(checkAccess(...target)).toBe(isOpen);
  expect(show).toHaveBeenCalledTimes(isOpen ? 0 : 1);
});
