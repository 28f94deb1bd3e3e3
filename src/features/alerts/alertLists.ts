import { toWrittenContentTab } from './alertRecord';
import type { AlertInput, AlertList } from './types';

/** The key of a list, independent of its content. */
export const getListKey = ({ from, routeName }: AlertList) =>
  from === 'writtenContent' ? `search/${toWrittenContentTab(routeName)}` : from;

/** The input of the alert for a list's bell. */
export function toAlertInput({ from, routeName, ...list }: AlertList): AlertInput {
  switch (from) {
    case 'outages':
      return { type: 'outages', deliveryMethods: { pushNotification: true, email: true } };
    case 'writtenContent':
      return {
        ...list,
        type: 'writtenContent',
        screenName: toWrittenContentTab(routeName) ?? 'news',
      };
    case 'searchTemplatePage':
      return { ...list, type: 'news', isFromCommodityMarkets: true };
    default:
      return { ...list, type: from };
  }
}

/**
 * Identifies the content of a list: an alert that was found for one sector, search or filter is not
 * valid for another.
 */
export const getListSubject = ({ keySector, facetFilters, filters }: AlertList): string =>
  JSON.stringify([`${keySector ?? ''}`, facetFilters, filters]);

/** The list from which an alert gets its filters; undefined for prices, reports and digests. */
export function getListOf(input: AlertInput): AlertList | undefined {
  const { type, screenName, isFromCommodityMarkets, keySector, isFromAnalyticsResearch } = input;
  const { initialFacets, facetFilters, filters } = input;
  if (type === 'prices' || type === 'reports' || type === 'digests') return undefined;
  return {
    from: isFromCommodityMarkets ? 'searchTemplatePage' : type,
    routeName: screenName,
    keySector,
    isFromAnalyticsResearch,
    initialFacets,
    facetFilters,
    filters,
  };
}
