export type Kept<T> = {
  current: T;
};

/** What the service remembers while it runs, and forgets together when it is reset. */
export function createMemory() {
  const clearers: (() => void)[] = [];

  return {
    /** A value that is made by `start` when it is first read, and anew after each reset. */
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
