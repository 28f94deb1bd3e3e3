import type { TabProps } from '@/components/screen/tabScreen';
import type { PriceProfileParams } from '@/features/priceProfiles/components/profileParams';
import type { MAIN_ROUTES, TOPIC_PAGE_TABS } from '@/hub/names';

export type TopicPageParams = {
  serviceline: string;
  commodity: string;
  Title?: string;
  /** The service line of the menu entry that has opened the page. */
  menuServiceLine?: string;
};

/** The params of every tab. */
export type TopicTabParams = { id: string; serviceline: string; commodity: string };
export type TopicTabProps = TabProps<TopicTabParams>;

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.TopicPage]: TopicPageParams;
    [TOPIC_PAGE_TABS.Tabs]: undefined;
    [TOPIC_PAGE_TABS.Chart]: undefined;
    [TOPIC_PAGE_TABS.PriceProfile]: PriceProfileParams;
  }
}
