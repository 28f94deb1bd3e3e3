import type { AlertDesk } from '../alerts/alertDesk';
import type { Random } from '../data/random';
import type { Realtime } from '../realtime';
import type { VendorLink } from '../routes/vendor';
import type { Service } from '../service';

/** What an event can change, and through what it tells of that. */
export type Stage = {
  service: Service;
  realtime: Realtime;
  vendor: VendorLink;
  alertDesk: AlertDesk;
};

/** Something that happens again and again in a trading day. */
export type LiveEvent = {
  /** The shortest and the longest pause before it happens, in seconds. */
  pause: readonly [number, number];
  /** Changes the service's data first and tells of it then: whoever hears of it asks for it next. */
  happen(stage: Stage, random: Random): void;
};
