import { toWrittenContentTab } from './alertRecord';
import type { AlertInput, AlertList } from './types';

const pushOnly = { pushNotification: true };

/** Names a list, whatever it shows. */
export const getListKey = ({ from, routeName }: AlertList) =>
  from === 'writtenContent' ? `search/${toWrittenContentTab(routeName)}` : from;

/** The alert that the bell of a list stands for. */
export function toAlertInput({ from, routeName, ...list }: AlertList): AlertInput {
  switch (from) {
    case 'outages':
      return { type: 'outages', deliveryMethods: { pushNotification: true, email: true } };
    case 'writtenContent':
      return {
        ...list,
        type: 'writtenContent',
        screenName: toWrittenContentTab(routeName) ?? 'news',
        deliveryMethods: pushOnly,
      };
    case 'searchTemplatePage':
      return { ...list, type: 'news', isFromCommodityMarkets: true, deliveryMethods: pushOnly };
    default:
      return { ...list, type: from };
  }
}

/** What a list is about: an alert found for one sector, search or filter is not that of the next. */
export const getListSubject = ({ keySector, facetFilters, filters }: AlertList): string =>
  JSON.stringify([`${keySector ?? ''}`, facetFilters, filters]);

/** The list with whose filters an alert is made; prices, reports and digests have none. */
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
