import { AppConstants } from '@/constants/appConstants';

/** What a screen reader says of an entry titled so: only the English one tells of unread alerts. */
export const getSpokenTitle = (title: string, hasUnreadAlerts: boolean) =>
  title === 'Alert Feed' && hasUnreadAlerts ? AppConstants.ALERT_FEED_NOTIFICATION : title;
