import { joinOrNA, NA, orNA, sendEvent, type Texts } from './eventParts';

type CreatedAlert = {
  alert_type: string;
  sector?: Texts;
  geography?: Texts;
  commodity?: Texts;
  content_type?: Texts;
  subject?: Texts;
  symbol?: string;
  report_id?: string;
  report_name?: string;
  report_type?: string;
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
    report_id: orNA(alert.report_id),
    report_name: orNA(alert.report_name),
    report_type: orNA(alert.report_type),
    market_data_category: orNA(alert.market_data_category),
  }));

export const trackDeleteAlert = (alertType: string | undefined) =>
  sendEvent('delete_alert', () => ({
    event: 'delete_alert',
    interaction_type: 'delete',
    alert_type: alertType,
  }));

const describeStatus = (isPaused: boolean) => (isPaused ? 'Paused' : 'Active');
const describeSwitch = (isOn: boolean) => (isOn ? 'Enable' : 'Disable');

type ManagedAlert = {
  alertType: string | undefined;
  isPaused: boolean;
  /** The whole alert was saved, not only its status. */
  isSaved: boolean;
  pushNotification: boolean;
  email: boolean;
};

export const trackManageAlert = ({ isSaved, pushNotification, email, ...alert }: ManagedAlert) =>
  sendEvent('manage_alert', () => ({
    event: 'manage_alert',
    interaction_type: 'update',
    interaction_detail: [
      'Active_status',
      ...(isSaved && pushNotification ? ['Mobile_push_notification'] : []),
      ...(isSaved && email ? ['Email'] : []),
    ].join(', '),
    alert_type: alert.alertType,
    active_status: describeStatus(alert.isPaused),
    mobile_push_notification: describeSwitch(pushNotification),
    email: describeSwitch(email),
  }));

export const trackManageDigest = (digest: { isPaused: boolean; methods?: Texts; time?: string }) =>
  sendEvent('manage_digest', () => ({
    event: 'manage_digest',
    interaction_type: 'update',
    interaction_detail: 'Delivery',
    active_status: describeStatus(digest.isPaused),
    delivery_method: joinOrNA(digest.methods, ','),
    time_set: digest.time,
  }));

/** An action of a preview card has been pressed. */
export const trackLongTap = (action: string, location: 'alert preview' | 'benchmark') =>
  sendEvent('long_tap', () => ({ action, location }));
