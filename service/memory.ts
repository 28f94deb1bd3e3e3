export type Kept<T> = {
  current: T;
};

/** Keeps the service's changing data, all of which a reset discards. */
export function createMemory() {
  const clearers: (() => void)[] = [];

  return {
    /** A value that `start` makes when it is first read, and again after each reset. */
    keep<T>(start: () => T): Kept<T> {
      let held: { value: T } | undefined;
      clearers.push(() => (held = undefined));
      return {
        get current() {
          held ??= { value: start() };
          return held.value;
        },
        set current(value: T) {
          held = { value };
        },
      };
    },
    reset() {
      clearers.forEach((clear) => clear());
    },
  };
}

export type Memory = ReturnType<typeof createMemory>;
