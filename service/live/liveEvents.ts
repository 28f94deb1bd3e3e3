import { breakingNews } from './breakingNews';
import type { LiveEvent } from './liveEvent';
import { newHeards } from './newHeards';
import { newReports } from './newReports';
import { priceTicks } from './priceTicks';

/** Everything that happens by itself while the market moves. */
export const liveEvents: readonly LiveEvent[] = [priceTicks, breakingNews, newReports, newHeards];
