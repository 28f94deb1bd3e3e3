import type { PRICE_PROFILE_TABS } from '@/hub/names';

type ProfileTab = (typeof PRICE_PROFILE_TABS)[keyof typeof PRICE_PROFILE_TABS];

/** What opens a price profile. */
export type PriceProfileParams = {
  /** The symbol's code. */
  id: string;
  /** The grid in which the symbol was picked. */
  gridId?: string;
  /** Only the commentary can be asked for. */
  initialRoute?: ProfileTab;
  showBottomPadding?: boolean;
  /** Where the user came from, for the usage events. */
  location?: string;
  locationName?: string;
  /** Title of the screen; the profile brings its own. */
  description?: string;
  /** Where the way back leads, in place of the screen before: a route, and a screen inside it. */
  route?: string;
  path?: string;
};

/** What every tab is told. */
export type ProfileTabParams = { priceProfileId: string };
export type ProfileTabProps = { route: { params: ProfileTabParams } };
