import type { Topic, TopicPayloads } from './topics';

type Callback<Name extends Topic> = (payload: TopicPayloads[Name]) => void;
type StoredCallback = (payload: unknown) => void;

type PayloadArgument<Name extends Topic> = undefined extends TopicPayloads[Name]
  ? [payload?: TopicPayloads[Name]]
  : [payload: TopicPayloads[Name]];

class ObservableHub {
  private static only?: ObservableHub;

  static get instance(): ObservableHub {
    return (ObservableHub.only ??= new ObservableHub());
  }

  private readonly callbacks = new Map<string, StoredCallback[]>();

  subscribe<Name extends Topic>(name: Name, callback: Callback<Name>): void {
    this.callbacks.set(name, [...this.callbacksOf(name), callback as StoredCallback]);
  }

  /** Removes the callback as often as it was subscribed. */
  unsubscribe<Name extends Topic>(name: Name, callback: Callback<Name>): void {
    this.callbacks.set(
      name,
      this.callbacksOf(name).filter((other) => other !== callback),
    );
  }

  /**
   * Calls everything subscribed under each name, before it returns. Callbacks that are added or
   * removed meanwhile take effect at the next call.
   */
  notify<Name extends Topic>(
    names: Name | readonly Name[] | undefined,
    ...[payload]: PayloadArgument<Name>
  ): void {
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
