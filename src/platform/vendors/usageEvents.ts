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
  let waiting: UsageEvent[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function send() {
    timer = undefined;
    const events = waiting;
    waiting = [];
    try {
      await callVendorService('events', { body: { userId, events }, appKey: apiKey });
    } catch {
      // They go with the next event.
      waiting = [...events, ...waiting].slice(-MAX_WAITING);
    }
  }

  function add(event: Omit<UsageEvent, 'at'>) {
    waiting.push({ ...event, at: new Date().toISOString() });
    timer ??= setTimeout(() => void send(), SEND_DELAY);
  }

  return {
    async setUserId(id) {
      if (waiting.length > 0) await send();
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
