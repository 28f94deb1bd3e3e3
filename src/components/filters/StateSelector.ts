/**
 * A selector for components that do not know which slices it reads, such as `(state: NewsRoot) =>
 * ...`.
 */
export type StateSelector<Value> = { read(state: unknown): Value }['read'];
