import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { tabScreen } from '@/components/screen/tabScreen';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { AnalyticsLocation, NewsTab } from '@/constants/contentEnums';
import { LeftMenuItem } from '@/constants/LeftMenuItem';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { NewsContainer } from '@/features/news/components/NewsContainer';
import { CLIENT_EVENTS_TABS as TABS, MENU_ROUTES } from '@/hub/names';
import type { RouteParams, ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';

import { AnalyticsEvents } from '../components/AnalyticsEvents';

type ClientEventsRoute = typeof MENU_ROUTES.ClientEvents;

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.ClientEvents]: {
      serviceLine: string;
      sector?: string;
      from?: string;
      title?: string;
    };
  }
}

/** The past webinars of a service line, and its coming events. */
export function ClientEventsNavigator({ route }: ScreenProps<ClientEventsRoute>) {
  const { serviceLine } = route.params;

  const tab = (name: (typeof TABS)[keyof typeof TABS]) => ({
    name,
    // A link can bring another service line to the open screen, and a tab keeps its first params.
    navigationKey: serviceLine,
    options: { tabBarLabel: t(`clientEvents.tabLabels.${name}`) },
  });

  return (
    <TopTabs>
      <TopTab
        {...tab(TABS.Latest)}
        {...tabScreen(NewsContainer, {
          newsType: NewsTab.ClientEvents,
          location: AnalyticsLocation.ClientEvents,
          location_name: LeftMenuItem.CLIENT_EVENTS,
          clientEventsScreenParams: { serviceLine },
        })}
      />
      <TopTab {...tab(TABS.UpComingEvents)} {...tabScreen(AnalyticsEvents, { serviceLine })} />
    </TopTabs>
  );
}

function ClientEventsRightActions({
  serviceLine,
  sector,
  from,
  title,
}: RouteParams[ClientEventsRoute]) {
  return (
    <FavoritePageIcon
      id={`${LeftMenuItem.CLIENT_EVENTS}_${serviceLine}`}
      isFromScreen={MENU_ROUTES.ClientEvents}
      name={t('mainMenu.clientEvents')}
      route={MENU_ROUTES.ClientEvents}
      routeParams={{ serviceLine, sector, from, title }}
    />
  );
}

export function getClientEventsOptions(input: HeaderInput<ClientEventsRoute>) {
  const { params } = input.route;
  return createHeaderOptions(input, {
    title: t('mainMenu.clientEvents'),
    right: <ClientEventsRightActions {...params} />,
  });
}
