import { publishIssue } from '../data/reports/createReports';
import type { LiveEvent } from './liveEvent';

/** Publishes only reports for which a user has an alert, as there are few on a real day. */
export const newReports: LiveEvent = {
  pause: [180, 420],
  happen({ service: { library }, alertDesk }, random) {
    const awaited = library.reports.filter((one) => !one.isArchived && alertDesk.isAwaited(one));
    if (awaited.length === 0) return;
    alertDesk.tellOfReport(publishIssue(library.reports, random.pick(awaited), Date.now()));
  },
};
