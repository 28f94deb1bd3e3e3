import type { SymbolMetadata } from '@/records/prices/types';
import { facetFilterNames } from '@/records/facets/newsFacets';
import {
  trackCreateAlert,
  trackManageAlert,
  trackManageDigest,
} from '@/services/usage/alertEvents';

import { findCriterion, getAlertType, getDelivery } from './alertRecord';
import { getNewsAlertCriteria, getOffered } from './newsAlertCriteria';
import { type Alert, AlertCode, type AlertInput } from './types';

/** What the alert watches; of a facet in which nothing is chosen, all that it offers. */
function describeFilters(input: AlertInput) {
  const criteria = getNewsAlertCriteria(input);
  const read = (key: string, facet: string) => {
    const { Values, KeyValues = [] } = findCriterion(criteria, key) ?? {};
    const values = Values ?? KeyValues.map(({ Key }) => Key);
    return values.length > 0 ? values : getOffered(input.initialFacets, facet);
  };
  return {
    sector: read('sector', facetFilterNames.sector),
    geography: read('geography', facetFilterNames.geography),
    commodity: read('commodity', facetFilterNames.commodity),
    content_type: read('contentType', facetFilterNames.contentType),
    subject: read('subjectArea', facetFilterNames.subject),
  };
}

function describe(input: AlertInput, symbol?: SymbolMetadata) {
  const { type, itemData: report } = input;
  if (type === 'prices') {
    const rows = symbol?.MetadataRows;
    return {
      geography: rows?.Geography ?? rows?.['Delivery Region'],
      commodity: rows?.Commodity,
      symbol: symbol?.Symbol,
      market_data_category: rows?.market_data_category ?? rows?.['Market Data Category'],
    };
  }
  if (type === 'reports') {
    return {
      geography: report?.Geography,
      commodity: report?.Commodity,
      content_type: report?.ContentType,
      report_id: report?.Id,
      report_name: report?.ReportName,
      report_type: report?.ReportType,
    };
  }
  return type === 'outages' ? {} : describeFilters(input);
}

export const trackCreatedAlert = (input: AlertInput, symbol?: SymbolMetadata) =>
  trackCreateAlert({
    alert_type: input.type === 'writtenContent' ? 'news' : input.type,
    ...describe(input, symbol),
  });

/** An alert has been saved, or only paused or resumed. */
export function trackChangedAlert(alert: Alert, change: 'saved' | 'status') {
  const isPaused = Boolean(alert.IsDisabled);
  if (change === 'status' && alert.Type === AlertCode.digests) {
    return trackManageDigest({
      isPaused,
      methods: alert.DeliveryMethods,
      time: alert.ScheduledTime,
    });
  }
  return trackManageAlert({
    alertType: getAlertType(alert.Type),
    isPaused,
    isSaved: change === 'saved',
    ...getDelivery(alert),
  });
}
