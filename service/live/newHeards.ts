import { describeFrame, getHeardId } from '../data/heards/describeHeard';
import type { HeardOrder } from '../data/heards/heardDesk';
import type { Random } from '../data/random';
import type { LiveEvent, Stage } from './liveEvent';

/** Adds a heard and notifies the app. Returns its id and the number of notified subscriptions. */
export function reportHeard(
  { service, realtime }: Pick<Stage, 'service' | 'realtime'>,
  random: Random,
  order?: HeardOrder,
) {
  const heard = service.library.heardDesk.report(random, order);
  const id = getHeardId(heard);
  const dataType = heard.isStructured ? 'StructuredHeards' : 'heards';
  return { id, sent: realtime.publish(dataType, describeFrame(heard), id) };
}

export const newHeards: LiveEvent = {
  pause: [1, 7],
  happen(stage, random) {
    const isTyped = random.chance(0.15);
    reportHeard(stage, random, isTyped ? { isTyped, isStructured: false } : undefined);
  },
};
