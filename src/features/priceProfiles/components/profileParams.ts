import type { TabProps } from '@/components/screen/tabScreen';
import type { MAIN_ROUTES, PRICE_PROFILE_TABS } from '@/hub/names';

export type ProfileTab = (typeof PRICE_PROFILE_TABS)[keyof typeof PRICE_PROFILE_TABS];

/** The params of a price profile. */
export type PriceProfileParams = {
  /** The symbol's code. */
  id: string;
  /** The grid in which the symbol was picked. */
  gridId?: string;
  /** The tab to open; only the commentary is supported. */
  initialRoute?: ProfileTab;
  /** Where the user came from, for the usage events. */
  location?: string;
  locationName?: string;
  /** Title of the screen until the profile brings its own. */
  description?: string;
  /** The profile stands in a workspace. */
  ppFromWs?: boolean;
};

declare module '@/hub/routes' {
  interface RouteParams extends Record<ProfileTab, undefined> {
    [MAIN_ROUTES.PriceProfile]: PriceProfileParams;
  }
}

/** Each price has a screen of its own, so that none takes the place of another's unsaved chart. */
export const getProfileId = ({ params }: { params?: { id?: string } }) => params?.id ?? '';

/** The params of every tab. */
export type ProfileTabParams = { priceProfileId: string };
export type ProfileTabProps = TabProps<ProfileTabParams>;
