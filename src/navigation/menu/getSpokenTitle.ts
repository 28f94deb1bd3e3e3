import { AppConstants } from '@/constants/appConstants';

/** The text that a screen reader says for an entry: only the English one mentions unread alerts. */
export const getSpokenTitle = (title: string, hasUnreadAlerts: boolean) =>
  title === 'Alert Feed' && hasUnreadAlerts ? AppConstants.ALERT_FEED_NOTIFICATION : title;
