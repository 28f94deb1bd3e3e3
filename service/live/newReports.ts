import { hourlyCode } from '../data/reports/namedPublications';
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

/** Brings the next issue of a report that comes out all day, whoever reads it. */
export const newIssues: LiveEvent = {
  pause: [25, 50],
  happen({ service: { library }, alertDesk }) {
    const latest = library.reports.find(
      ({ item, isArchived }) => !isArchived && item.PackageShortCode === hourlyCode,
    );
    if (latest) alertDesk.tellOfReport(publishIssue(library.reports, latest, Date.now()));
  },
};
