type SwipeRowEvent = 'open' | 'close';
export type SwipeRowListener = (group: string, rowId: string, event: SwipeRowEvent) => void;

/** Connects the rows that can be swiped aside, so that only one of them is open. */
export class SwipeRowCoordinatorModel {
  subscribers = new Map<string, SwipeRowListener[]>();

  /** Returns the unsubscribe function. */
  addSubscriber(group: string, callback: SwipeRowListener): () => void {
    this.subscribers.set(group, [...(this.subscribers.get(group) ?? []), callback]);
    return () => {
      const others = this.subscribers.get(group) ?? [];
      this.subscribers.set(
        group,
        others.filter((other) => other !== callback),
      );
    };
  }

  notifyOpen(group: string, rowId: string) {
    this.notify(group, rowId, 'open');
  }

  notifyClose(group: string, rowId: string) {
    this.notify(group, rowId, 'close');
  }

  /** Closes every row of the app. */
  closeAll() {
    for (const callbacks of this.subscribers.values()) {
      for (const callback of callbacks) callback('', '', 'close');
    }
  }

  private notify(group: string, rowId: string, event: SwipeRowEvent) {
    if (!group || !rowId) return;
    for (const callback of this.subscribers.get(group) ?? []) callback(group, rowId, event);
  }
}

export const SwipeRowCoordinator = new SwipeRowCoordinatorModel();
