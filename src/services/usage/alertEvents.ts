import { joinOrNA, NA, orNA, sendEvent, type Texts } from './eventParts';

type CreatedAlert = {
  alert_type: string;
  sector?: Texts;
  geography?: Texts;
  commodity?: Texts;
  content_type?: Texts;
  subject?: Texts;
  symbol?: string;
  market_data_category?: string;
};

export const trackCreateAlert = (alert: CreatedAlert) =>
  sendEvent('create_alert', () => ({
    event: 'create_alert',
    interaction_type: 'click',
    alert_type: alert.alert_type,
    sector: joinOrNA(alert.sector, ','),
    geography: joinOrNA(alert.geography, ','),
    commodity: joinOrNA(alert.commodity, ','),
    content_type: joinOrNA(alert.content_type, ','),
    subject: joinOrNA(alert.subject, ','),
    assessment_name: NA,
    symbol: orNA(alert.symbol),
    report_id: NA,
    report_name: NA,
    report_type: NA,
    market_data_category: orNA(alert.market_data_category),
  }));

export const trackDeleteAlert = (alertType: string) =>
  sendEvent('delete_alert', () => ({
    event: 'delete_alert',
    interaction_type: 'delete',
    alert_type: alertType,
  }));
