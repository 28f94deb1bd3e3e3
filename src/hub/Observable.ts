// A payload's shape is known to the parts that share its event name.
type Callback<Payload> = (payload: Payload) => void;
type StoredCallback = Callback<unknown>;

class ObservableHub {
  private static only?: ObservableHub;

  static get instance(): ObservableHub {
    return (ObservableHub.only ??= new ObservableHub());
  }

  private readonly callbacks = new Map<string, StoredCallback[]>();

  subscribe<Payload = unknown>(name: string, callback: Callback<Payload>): void {
    this.callbacks.set(name, [...this.callbacksOf(name), callback as StoredCallback]);
  }

  /** Removes the callback as often as it was subscribed. */
  unsubscribe<Payload = unknown>(name: string, callback: Callback<Payload>): void {
    this.callbacks.set(
      name,
      this.callbacksOf(name).filter((other) => other !== callback),
    );
  }

  /**
   * Calls everything subscribed under each name, before it returns. Callbacks that come or go
   * meanwhile count from the next call on.
   */
  notify(names: string | readonly string[] | undefined, payload?: unknown): void {
    if (names === undefined) return;
    for (const name of typeof names === 'string' ? [names] : names) {
      for (const callback of this.callbacksOf(name)) callback(payload);
    }
  }

  private callbacksOf(name: string): readonly StoredCallback[] {
    return this.callbacks.get(name) ?? [];
  }
}

/** How screens, sheets, widgets and web views that share no state send each other events. */
export const Observable = ObservableHub.instance;
