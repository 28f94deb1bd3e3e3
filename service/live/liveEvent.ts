import type { AlertDesk } from '../alerts/alertDesk';
import type { Random } from '../data/random';
import type { Realtime } from '../realtime';
import type { VendorLink } from '../routes/vendor';
import type { Service } from '../service';

/** What an event can change, and how it notifies the app. */
export type Stage = {
  service: Service;
  realtime: Realtime;
  vendor: VendorLink;
  alertDesk: AlertDesk;
};

/** Something that happens repeatedly in a trading day. */
export type LiveEvent = {
  /** The shortest and the longest pause before it happens, in seconds. */
  pause: readonly [number, number];
  /** Must change the data before notifying: the app asks for the new data at once. */
  happen(stage: Stage, random: Random): void;
};
