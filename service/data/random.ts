// Taken out of `Math` once: the price histories draw millions of numbers, and globals are slow to
// read in tests.
const { floor, imul } = Math;

export type Random = {
  /** From 0 up to, but not including, 1. */
  next(): number;
  /** A whole number from `min` to `max`, both included. */
  int(min: number, max: number): number;
  pick<T>(list: readonly T[]): T;
  /** Some entries of a list, each once, in a new order. */
  sample<T>(list: readonly T[], count: number): T[];
  chance(probability: number): boolean;
};

/** The same seed gives the same numbers on every machine and every day. */
export function createRandom(seed: string): Random {
  let state = 0x811c9dc5;
  for (let index = 0; index < seed.length; index += 1) {
    state = imul(state ^ seed.charCodeAt(index), 0x01000193);
  }

  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const int = (min: number, max: number) => min + floor(next() * (max - min + 1));

  return {
    next,
    int,
    pick<T>(list: readonly T[]) {
      if (list.length === 0) throw new Error('There is nothing to pick from');
      return list[int(0, list.length - 1)] as T;
    },
    sample<T>(list: readonly T[], count: number) {
      const left = [...list];
      return Array.from(
        { length: Math.min(count, left.length) },
        () => left.splice(int(0, left.length - 1), 1)[0] as T,
      );
    },
    chance: (probability) => next() < probability,
  };
}

/** An id of the usual form that is the same for the same seed. */
export function createId(seed: string): string {
  const random = createRandom(seed);
  const digits = (count: number) =>
    Array.from({ length: count }, () => random.int(0, 15).toString(16)).join('');
  return `${digits(8)}-${digits(4)}-4${digits(3)}-a${digits(3)}-${digits(12)}`;
}
