/** Reads the store for a part that does not know its slices, as `(state: NewsRoot) => ...` does. */
export type StateSelector<Value> = { read(state: unknown): Value }['read'];
