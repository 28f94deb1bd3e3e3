import { createSelector } from 'reselect';

import { configService } from '@/config/configService';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';

import type { RootWith } from '../slices';
import { UserPages } from '../user/userPages';
import type { BffMenuItem } from './types';

export type MenuRoot = RootWith<'menu'>;

export const getMenuItems = ({ menu }: MenuRoot) => menu.items;
export const getMenuError = ({ menu }: MenuRoot) => menu.error;
export const getMenuLoader = ({ menu }: MenuRoot) => menu.isLoading;
export const lacksMenuItems = ({ menu }: MenuRoot) => menu.lacksItems;
export const getMenuConfig = ({ menu }: MenuRoot) => menu.menuConfig;
export const getDefaultMenuConfig = ({ menu }: MenuRoot) => menu.defaultMenuConfig;
export const getFeatureLevelItems = ({ menu }: MenuRoot) => menu.featureLevelItems;
export const lacksFeatureLevelItems = ({ menu }: MenuRoot) => menu.lacksFeatureLevelItems;
export const getOutageConfig = ({ menu }: MenuRoot) => menu.outageConfig;
export const getChatDisclaimerAcceptance = ({ menu }: MenuRoot) => menu.vaveZE.disclaimerAcceptance;
export const getChatContentTypes = ({ menu }: MenuRoot) => menu.vaveZE.chatContentTypes;
export const getChatSector = ({ menu }: MenuRoot) => menu.vaveZE.sector;
export const getConversation = ({ menu }: MenuRoot) => menu.vaveZE.conversation;
export const getTypedQuestion = ({ menu }: MenuRoot) => menu.vaveZE.question ?? '';

export const getSelectedMenuItems = createSelector([getMenuConfig], (config) =>
  config.filter(({ params }) => params.isSelected),
);

export const getMandatoryMenuItemsCount = createSelector(
  [getMenuConfig],
  (config) => config.filter(({ params }) => params.isMandatory).length,
);

/** Only the top level of the menu grants access; the same code deeper down does not. */
export const hasFirstLevelMenuAccess = (code: string) =>
  createSelector([getMenuItems], (items) => items.some((item) => item.code === code));

/** For each name whether the service offers that feature to the user. */
export const hasFeatureLevelAccess = <Name extends string>(names: readonly Name[] = []) =>
  createSelector([getFeatureLevelItems], (items) => {
    const access: Partial<Record<Name, { Name: Name; isFeatureEnabled: boolean }>> = {};
    for (const name of names) {
      access[name] = { Name: name, isFeatureEnabled: items.some(({ code }) => code === name) };
    }
    return access;
  });

const isWorkspaceOffered = (isTablet: boolean) => {
  const isOn = (flag: string) => Boolean(configService.featureFlags.getValue(flag));
  return (
    isOn('fflag_tavrin_mobile_workspace') &&
    (isTablet || isOn('fflag_tavrin_mobile_workspace_small_size'))
  );
};

const refuse = () => false;
const hasWorkspacePage = hasFirstLevelMenuAccess(UserPages.workspaceZeltPlus);

export const getAllItems = (items: readonly BffMenuItem[]): BffMenuItem[] =>
  items.flatMap((item) => [item, ...getAllItems(item.items)]);

/**
 * Whether the menu offers a single page to the user; undefined if it does not tell. It has the
 * workspace only for those who may open it, and a lock on some topics.
 */
export function getMenuAccess(
  state: MenuRoot,
  name: string,
  { serviceline, commodity }: Record<string, unknown> = {},
): boolean | undefined {
  const items = getMenuItems(state);
  if (name === MENU_ROUTES.Workspace) return items.length > 0 ? hasWorkspacePage(state) : undefined;
  if (name !== MAIN_ROUTES.TopicPage) return undefined;
  return getAllItems(items).find(({ url }) => {
    const query = new URLSearchParams(url?.split('?')[1]);
    return query.get('serviceline') === serviceline && query.get('topic') === commodity;
  })?.isAuthorized;
}

/** Whether the device gets the workspace and the user may open it. */
export const hasWorkspaceMenuAccess = (isTablet: boolean): ((state: MenuRoot) => boolean) =>
  isWorkspaceOffered(isTablet) ? hasWorkspacePage : refuse;

/**
 * Whether the bottom bar may have an entry for the workspace. Until the menu has told, whoever has one
 * keeps it.
 */
export const mayChooseWorkspace = (isTablet: boolean): ((state: MenuRoot) => boolean) =>
  isWorkspaceOffered(isTablet)
    ? (state) =>
        getMenuAccess(state, MENU_ROUTES.Workspace) ??
        getSelectedMenuItems(state).some(({ name }) => name === MAIN_ROUTES.Workspace)
    : refuse;
