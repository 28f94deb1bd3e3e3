import type { StackNavigationOptions } from '@react-navigation/stack';
import { useSelector } from 'react-redux';

import { wideTitle } from '@/components/screen/stackHeaderStyles';
import { getProfileId } from '@/features/priceProfiles/components/profileParams';
import { BOOKMARKS_TABS, MAIN_ROUTES, MENU_ROUTES, UPSTREAM_DATA_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

import { CommodityMarketsPage } from '../menuPages/CommodityMarketsPage';
import { MainPage } from '../menuPages/MainPage';
import { MarketActivityPage } from '../menuPages/MarketActivityPage';
import { ServiceLineMenuPage } from '../menuPages/ServiceLineMenuPage';
import type { MountedScreen } from '../mountedScreens';
import { type InitialParams, type MountedRoute, mountOwn } from '../mountOwn';
import { mountScreen, whileInFront } from '../mountScreen';
import { useScreenHeaders } from '../useScreenHeaders';

type MenuStackRoute = MountedRoute & {
  options?: StackNavigationOptions | ReturnType<ReturnType<typeof useScreenHeaders>>;
  getId?: (route: { params?: object }) => string;
};

const getTopicId = ({ params }: { params?: { serviceline?: string; commodity?: string } }) =>
  JSON.stringify([params?.serviceline, params?.commodity]);

const withoutHeader: StackNavigationOptions = { headerShown: false };

/** The routes of the Menu tab; the stack opens on the first. */
export function useMenuRoutes(): MenuStackRoute[] {
  const { isVeskUser } = useSelector(getUserFlags);
  const headerOf = useScreenHeaders();

  const screen = <Name extends MountedScreen>(
    name: Name,
    initialParams?: InitialParams<Name>,
  ): MenuStackRoute => ({
    ...mountScreen(name, initialParams),
    options: headerOf(name),
  });

  const titled = (name: MountedScreen, title: string): MenuStackRoute => ({
    ...mountScreen(name),
    options: { ...wideTitle, title },
  });

  const calculations: MenuStackRoute[] = isVeskUser ? [] : [screen(MENU_ROUTES.Calculations)];

  return [
    whileInFront(mountOwn(MENU_ROUTES.Main, () => MainPage)),
    {
      ...whileInFront(mountScreen(MENU_ROUTES.Workspace, { title: t('mainMenu.workspace') })),
      options: withoutHeader,
    },
    mountOwn(MENU_ROUTES.MarketActivity, () => MarketActivityPage, {
      title: t('mainMenu.marketActivity'),
    }),
    screen(MENU_ROUTES.AnalyticsResearch, { title: t('mainMenu.analyticsResearch') }),
    screen(MENU_ROUTES.Spotlights, { title: t('spotlights.title') }),
    mountOwn(MENU_ROUTES.CommodityMarkets, () => CommodityMarketsPage, {
      title: t('mainMenu.commodityMarkets'),
    }),
    mountOwn(MENU_ROUTES.ServiceLineMenu, () => ServiceLineMenuPage),
    screen(MENU_ROUTES.AnalyticsTemplate),
    ...calculations,
    screen(MENU_ROUTES.ReportPage, { title: t('mainMenu.reportsMain') }),
    screen(MENU_ROUTES.ClientEvents, { title: t('mainMenu.clientEvents') }),
    screen(MAIN_ROUTES.MOC),
    { ...screen(MAIN_ROUTES.PriceProfile), getId: getProfileId },
    // Each market has a single screen of its own, because leaving it clears its data.
    { ...screen(MAIN_ROUTES.TopicPage), getId: getTopicId },
    screen(MAIN_ROUTES.PowerBIPage),
    screen(MAIN_ROUTES.QuicksightPage),
    screen(MAIN_ROUTES.SearchTemplatePage),
    screen(MAIN_ROUTES.Heards),
    screen(MAIN_ROUTES.Reports),
    screen(MAIN_ROUTES.ReportArchives),
    screen(MAIN_ROUTES.AnalyticsReports),
    screen(MAIN_ROUTES.TemplateReports),
    screen(MAIN_ROUTES.UpstreamDocument),
    screen(MAIN_ROUTES.Bookmarks, { initialRoute: BOOKMARKS_TABS.ARTICLES }),
    screen(MAIN_ROUTES.Alerts, { isMenuAlert: true }),
    titled(MAIN_ROUTES.ProfileAndSettings, t('profileAndSettings.title')),
    titled(MAIN_ROUTES.UserProfile, t('userProfile.title')),
    titled(MAIN_ROUTES.AppearanceSettings, t('profileAndSettings.darkMode')),
    titled(MAIN_ROUTES.DefaultLanguageSettings, t('profileAndSettings.defaultLanguage.title')),
    titled(MAIN_ROUTES.StartScreenSettings, t('profileAndSettings.startScreen')),
    titled(MAIN_ROUTES.ChangePassword, t('changePassword.title')),
    titled(MAIN_ROUTES.Support, t('support.title')),
    screen(MAIN_ROUTES.AccountLanguageSettings),
    titled(MAIN_ROUTES.AccountDateNumberFormatSettings, t('userProfile.labels.dateNumberFormat')),
    titled(MAIN_ROUTES.AccountTimeZoneSettings, t('userProfile.labels.timeZone')),
    screen(MAIN_ROUTES.PeriodicTablePage),
    screen(MENU_ROUTES.NewCalculation, { title: t('newCalculation.title') }),
    screen(MAIN_ROUTES.UpstreamData, { initialRoute: UPSTREAM_DATA_TABS.Query }),
  ];
}
