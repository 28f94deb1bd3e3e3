import { AppConstants } from '@/constants/appConstants';
import type { UsageParameters } from '@/platform/vendors/usageEvents';

import { analytics } from '../analytics/analytics';

/** A text of the service, or a list of them. */
export type Texts = string | readonly string[] | null;

export const NA = AppConstants.NA_ANALYTICS;

/** The value, or "NA" in place of one that is missing or empty. */
export const orNA = <Value>(value: Value) => value || NA;

/** The texts as one, or "NA" when there are none. */
export const joinOrNA = (texts: Texts | undefined, separator: string): string =>
  (typeof texts === 'string' ? texts : texts?.join(separator)) || NA;

/** Where an event of a workspace widget has taken place. */
export const getWidgetPlace = (widgetMainTitle: string) => ({
  widget_type: widgetMainTitle,
  location: 'Workspace Widget',
  location_name: `Tavrin Connect Workspace ${widgetMainTitle}`,
});

/**
 * Logs one event. Reporting must never make the reported action fail, so all errors end here: those
 * of incomplete records and those of the service.
 */
export async function sendEvent(name: string, getParameters: () => UsageParameters): Promise<void> {
  try {
    await analytics.logEvent(name, getParameters());
  } catch (error) {
    console.warn(`The usage event "${name}" was not sent`, error);
  }
}
