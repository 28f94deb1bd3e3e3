import { useSelector } from 'react-redux';
import { createSelector } from 'reselect';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { getMenuItems } from '@/store/menu/selectors';
import type { BffMenuItem } from '@/store/menu/types';

import { MenuItemNode } from './MenuItemNode';
import { checkChildTillLeafLevel } from './menuVisibility';

/** Parts of the top menu that have their own places in the app. */
const codesOutsideCommodities = [
  'Tools',
  'TavrinDashboards',
  'AnalyticsResearch',
  'TavrinNewsAndInsights',
];

/** Single sign-on pages, and the web workspace. */
const addressesOfWebOnly = [AppConstants.SSO_URL, AppConstants.ZELTPLUS_WORKSPACE];

/** The lists may change while the app runs, so they are read for each item. */
const isInCommodityMarkets = ({ code = '', title }: BffMenuItem) =>
  !codesOutsideCommodities.includes(code) &&
  !configService.getTopMenuItemsIgnore()?.includes(title);

const isInServiceLineMenu = ({ code = '', title, url = '' }: BffMenuItem) =>
  !configService.getCommodityMarketsIgnoreCodes()?.includes(code) &&
  !configService.getLeftMenuItemsIgnoreZeltPlus()?.includes(title) &&
  !addressesOfWebOnly.some((address) => url.includes(address));

const buildTree = (
  items: readonly BffMenuItem[],
  isKept: (item: BffMenuItem) => boolean,
  leftMenuTitles?: string[],
  responsiveTitles = configService.getCommodityMarketsIgnoreTemplateZeltPlus() ?? [],
) =>
  items
    .filter(isKept)
    .map(checkChildTillLeafLevel)
    .map((item) =>
      MenuItemNode.fromBffMenuItem(item, undefined, {
        isKept,
        leftMenuTitles,
        responsiveTitles,
      }),
    )
    // Entries that lead to no page are left out.
    .filter((node) => node.postFilterDeep());

/** The commodity markets, from the user's top menu. */
export const parseCommodityMarketsModel = (items: readonly BffMenuItem[]) =>
  buildTree(items, isInCommodityMarkets);

/** The menu of one service line, from its left menu. */
export const parseServiceLineMenuModel = (items: readonly BffMenuItem[]) =>
  buildTree(
    items,
    isInServiceLineMenu,
    items.map(({ title }) => title),
  );

const isAnalytics = ({ code, title }: BffMenuItem) =>
  code === AppConstants.ANALYTICS_RESEARCH || title.includes(AppConstants.ANALYTICS);

const isInAnalytics = ({ title }: BffMenuItem) =>
  !configService.getAnalyticsIgnoreZeltPlus()?.includes(title);

/** The menu of analytics and research: the entries below those of the top menu. */
export const parseAnalyticsModel = (items: readonly BffMenuItem[]) =>
  buildTree(
    items.filter(isAnalytics).flatMap((item) => item.items),
    isInAnalytics,
    [],
    [],
  );

const getCommodityMarkets = createSelector([getMenuItems], parseCommodityMarketsModel);

export const useCommodityMarketsModel = () => useSelector(getCommodityMarkets);
