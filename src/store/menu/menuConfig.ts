import { DASHBOARD_TABS, type DashboardTab, MAIN_ROUTES } from '@/hub/names';
import type { OwnGlyphName } from '@/theme/iconGlyphTable';
import { boolean, list, oneOf, record, required } from '@/utils/shape';

/** An entry that the user can have in the bottom bar; the list's order is the bar's order. */
export type MenuConfigItem = {
  name:
    | DashboardTab
    | (typeof MAIN_ROUTES)['AdvancedCharting' | 'Alerts' | 'Workspace' | 'Bookmarks' | 'Reports'];
  params: {
    isSelected?: boolean;
    /** Always in the bar. */
    isMandatory?: boolean;
    /** A feature of the main menu: its label and icon come from there. */
    isMainMenu?: boolean;
    iconName?: OwnGlyphName;
    offlineModeSupported?: boolean;
  };
};

export const defaultMenuConfigConstant: MenuConfigItem[] = [
  { name: DASHBOARD_TABS.News, params: { isSelected: true, offlineModeSupported: true } },
  { name: DASHBOARD_TABS.Watchlist, params: { isSelected: true, offlineModeSupported: true } },
  { name: DASHBOARD_TABS.Search, params: { isSelected: true } },
  {
    name: MAIN_ROUTES.AdvancedCharting,
    params: { isSelected: false, isMainMenu: true, iconName: 'chart' },
  },
  {
    name: MAIN_ROUTES.Alerts,
    params: { isSelected: false, isMainMenu: true, iconName: 'alert' },
  },
  {
    name: MAIN_ROUTES.Workspace,
    params: { isSelected: false, isMainMenu: true, iconName: 'desktop' },
  },
  {
    name: MAIN_ROUTES.Bookmarks,
    params: {
      isSelected: false,
      isMainMenu: true,
      iconName: 'bookmark',
      offlineModeSupported: true,
    },
  },
  {
    name: MAIN_ROUTES.Reports,
    params: { isSelected: false, isMainMenu: true, iconName: 'report', offlineModeSupported: true },
  },
  { name: DASHBOARD_TABS.AlertFeed, params: { isSelected: true, iconName: 'tab_alerts_feed' } },
  {
    name: DASHBOARD_TABS.Menu,
    params: { isSelected: true, isMandatory: true, offlineModeSupported: true },
  },
];

const barShape = list(
  record<MenuConfigItem>({
    name: required(oneOf(defaultMenuConfigConstant.map(({ name }) => name))),
    params: required(
      record<MenuConfigItem['params']>({
        isSelected: boolean,
        isMandatory: boolean,
        isMainMenu: boolean,
        iconName: oneOf(defaultMenuConfigConstant.map(({ params }) => params.iconName)),
        offlineModeSupported: boolean,
      }),
    ),
  }),
);

/** A stored bottom bar; the standard one in place of one that leaves no way to the menu. */
export function readMenuConfig(stored: unknown): MenuConfigItem[] {
  const bar = barShape.read(stored);
  return bar?.some(({ name }) => name === DASHBOARD_TABS.Menu) ? bar : defaultMenuConfigConstant;
}
