import { callVendorService } from './vendorService';

export type UsageParameters = Record<string, unknown>;

export type ScreenView = {
  screen_class: string;
  screen_name: string;
};

type UsageEvent = {
  type: 'event' | 'screen';
  name: string;
  params?: UsageParameters;
  at: string;
};

/** Each event keeps the user who was signed in when it happened, however late it is sent. */
type WaitingEvent = { userId: string | undefined; event: UsageEvent };

export type UsageClient = {
  setUserId(userId: string | null): Promise<void>;
  logEvent(name: string, params?: UsageParameters): Promise<void>;
  logScreenView(view: ScreenView): Promise<void>;
};

/** Events of a short while travel together. */
const SEND_DELAY = 300;
/** An app that was offline for long keeps the latest events only. */
const MAX_WAITING = 1000;

/** A client of the usage-event service; `apiKey` names the project where it is not the default. */
export function createUsageClient(apiKey?: string): UsageClient {
  let userId: string | undefined;
  let waiting: WaitingEvent[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function send() {
    timer = undefined;
    let unsent = waiting;
    waiting = [];
    try {
      for (const id of new Set(unsent.map((one) => one.userId))) {
        const events = unsent.filter((one) => one.userId === id).map(({ event }) => event);
        await callVendorService('events', { body: { userId: id, events }, appKey: apiKey });
        unsent = unsent.filter((one) => one.userId !== id);
      }
    } catch {
      // They are sent together with the next event.
      waiting = [...unsent, ...waiting].slice(-MAX_WAITING);
    }
  }

  function add(event: Omit<UsageEvent, 'at'>) {
    waiting.push({ userId, event: { ...event, at: new Date().toISOString() } });
    timer ??= setTimeout(() => void send(), SEND_DELAY);
  }

  return {
    async setUserId(id) {
      userId = id ?? undefined;
    },
    async logEvent(name, params) {
      add({ type: 'event', name, params });
    },
    async logScreenView(view) {
      add({ type: 'screen', name: view.screen_name, params: { ...view } });
    },
  };
}
