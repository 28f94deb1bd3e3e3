import { randomUUID } from 'node:crypto';

import { createRandom } from '../data/random';
import type { LiveEvent, Stage } from './liveEvent';
import { liveEvents } from './liveEvents';

/** Makes prices move and articles appear by themselves, as on a trading day. */
export function createLiveMarket(stage: Stage, usualPace: number) {
  // A different day at each start, because an app keeps articles of the last run by their ids.
  const random = createRandom(randomUUID());
  const timers = new Map<LiveEvent, ReturnType<typeof setTimeout>>();

  function schedule(event: LiveEvent, pace: number) {
    const [shortest, longest] = event.pause;
    const happen = () => {
      schedule(event, pace);
      try {
        event.happen(stage, random);
      } catch (error) {
        console.error(error);
      }
    };
    timers.set(event, setTimeout(happen, random.int(shortest * 1000, longest * 1000) / pace));
  }

  /** 1 is the pace of a real day, 10 is ten times as fast, and 0 stops the market. */
  function setPace(pace: number) {
    for (const event of liveEvents) {
      clearTimeout(timers.get(event));
      if (pace > 0) schedule(event, pace);
    }
  }

  setPace(usualPace);
  return { setPace, reset: () => setPace(usualPace) };
}

export type LiveMarket = ReturnType<typeof createLiveMarket>;
