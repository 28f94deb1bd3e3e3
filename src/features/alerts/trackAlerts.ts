import type { SymbolMetadata } from '@/records/prices/types';
import {
  trackCreateAlert,
  trackManageAlert,
  trackManageDigest,
} from '@/services/usage/alertEvents';

import { getAlertType, getDelivery } from './alertRecord';
import { getNewsAlertCriteria } from './newsAlertCriteria';
import { type Alert, AlertCode, type AlertInput } from './types';

function describeFilters(input: AlertInput) {
  const criteria = new Map(
    getNewsAlertCriteria(input).map(({ Key, Values, KeyValues }) => [
      Key,
      Values ?? KeyValues?.map((one) => one.Key),
    ]),
  );
  return {
    sector: criteria.get('sector'),
    geography: criteria.get('geography'),
    commodity: criteria.get('commodity'),
    content_type: criteria.get('contentType'),
    subject: criteria.get('subjectArea'),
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
