import { breakingNews } from './breakingNews';
import { corrections } from './corrections';
import type { LiveEvent } from './liveEvent';
import { newHeards } from './newHeards';
import { newIssues, newReports } from './newReports';
import { priceTicks } from './priceTicks';

/** All events that happen by themselves while the market moves. */
export const liveEvents: readonly LiveEvent[] = [
  priceTicks,
  breakingNews,
  corrections,
  newReports,
  newIssues,
  newHeards,
];
