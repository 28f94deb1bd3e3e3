import { randomUUID } from 'node:crypto';

import { createRandom } from '../data/random';
import type { LiveEvent, Stage } from './liveEvent';
import { liveEvents } from './liveEvents';

/** Lets the service move by itself, as a trading day does. */
export function createLiveMarket(stage: Stage, usualPace: number) {
  // Not the same day at each start: an app keeps the articles of the last one by their ids.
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

  /** 1 is the pace of a real day, 10 is ten times that, and 0 stops the market. */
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
