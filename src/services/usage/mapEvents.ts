import { AppConstants } from '@/constants/appConstants';

import { joinOrNA, NA, orNA, sendEvent } from './eventParts';

export const trackMapAssetToolAnalytics = (featureText: string, isInWidget: boolean) =>
  sendEvent(AppConstants.USER_CLICK, () => ({
    event: AppConstants.USER_CLICK,
    feature_type: 'Map asset tool',
    feature_text: featureText,
    location: `Tavrin Connect: Geo Spatial Assets${isInWidget ? ' widget' : ''}`,
  }));

/** Assets have been looked up on a map, within a drawn shape or at a tap. */
export const trackMapAssertsAnalyticsUsage = (
  interactionType?: string,
  layerNames?: readonly string[],
  countryNames?: readonly string[],
) =>
  sendEvent('map_asset', () => ({
    event: 'map_asset',
    interaction_type: orNA(interactionType),
    layer_name: joinOrNA(layerNames, ','),
    search_term: NA,
    region_name: NA,
    country_name: joinOrNA(countryNames, ','),
  }));
