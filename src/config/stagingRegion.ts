import { AppConstants } from '@/constants/appConstants';

import type { Environment } from './environment';

type Region = { api?: string; menu?: string };

const stagingRegions: Record<'us' | 'eu', Region> = {
  us: {
    api: process.env.EXPO_PUBLIC_STAGING_US_API,
    menu: process.env.EXPO_PUBLIC_STAGING_US_MENU,
  },
  eu: {
    api: process.env.EXPO_PUBLIC_STAGING_EU_API,
    menu: process.env.EXPO_PUBLIC_STAGING_EU_MENU,
  },
};

/**
 * A feature flag for each region directs all requests for staging to that region. It is read for
 * every request, so that a change in the debug menu applies at once.
 */
export function applyStagingRegion(
  environment: Environment,
  getFlag: (key: string) => unknown,
  regions = stagingRegions,
): Environment {
  if (environment.name !== AppConstants.STG_ENV) return environment;
  const inUS = Boolean(getFlag('fflag_tavrin_mobile_stage_us_region_api'));
  const inEU = Boolean(getFlag('fflag_tavrin_mobile_stage_eu_region_api'));
  if (inUS === inEU) return environment;

  const { api, menu } = inUS ? regions.us : regions.eu;
  return {
    ...environment,
    TavrinBase: api ?? environment.TavrinBase,
    Tavrin: api ? `${api}/tavrin-platform` : environment.Tavrin,
    TavrinMenu: menu ? `${menu}/tavrin-platform` : environment.TavrinMenu,
  };
}
