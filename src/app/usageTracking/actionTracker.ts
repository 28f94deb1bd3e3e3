import type { PayloadAction, UnknownAction } from '@reduxjs/toolkit';

import type { ActionDispatchEvent } from '@/hub/eventBus';

type Tracker = (action: UnknownAction) => Promise<void> | undefined;

/** Tracks the actions of one creator. */
export const on = <Payload>(
  creator: { type: string; match: (action: UnknownAction) => action is PayloadAction<Payload> },
  track: (payload: Payload) => Promise<void> | undefined,
): [type: string, tracker: Tracker] => [
  creator.type,
  (action) => (creator.match(action) ? track(action.payload) : undefined),
];

/** Reports usage events for actions, after the store has applied them. */
export function createActionTracker(entries: [type: string, tracker: Tracker][]) {
  const trackers = new Map(entries);
  return ({ action }: ActionDispatchEvent) => trackers.get(action.type)?.(action);
}
