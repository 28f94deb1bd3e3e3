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

export const trackMapTextSearch = (layerKeys: readonly string[], searchTerm: string) =>
  sendEvent('map_asset', () => ({
    event: 'map_asset',
    interaction_type: 'Search',
    layer_name: joinOrNA(layerKeys, ','),
    search_term: searchTerm,
    region_name: NA,
    country_name: NA,
  }));

export const trackMapBookmark = (bookmarkType: string, selectedKeys: readonly string[]) =>
  sendEvent(AppConstants.BOOKMARK, () => ({
    event: AppConstants.BOOKMARK,
    bookmark_type: bookmarkType,
    location: 'Tavrin Connect: Geo Spatial Assets',
    location_name: 'Maps',
    article_id: NA,
    title: NA,
    published_date: NA,
    report_id: NA,
    report_name: NA,
    report_type: NA,
    report_file_type: NA,
    search_result: NA,
    layer_name: joinOrNA(
      selectedKeys.map((key) => key.replace(/_.*/, '')),
      ',',
    ),
  }));
