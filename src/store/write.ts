/** Accepts read-only values at every depth, since the state is read-only anyway. */
type Frozen<Value> = Value extends object
  ? { readonly [Name in keyof Value]: Frozen<Value[Name]> }
  : Value;

type KeyOf<Value> = Value extends unknown ? keyof Value : never;
type Member<Value, Name> = Value extends unknown
  ? Name extends keyof Value
    ? Value[Name]
    : never
  : never;

/** Refuses members that the state lacks, also in records inside it. */
type NoOthers<State, Changes> = Changes extends readonly unknown[] | ((...input: never) => unknown)
  ? unknown
  : Changes extends object
    ? {
        readonly [Name in keyof Changes]: Name extends KeyOf<State>
          ? NoOthers<Member<State, Name>, Changes[Name]>
          : never;
      }
    : unknown;

/** The changes themselves, if the state has every one of their members. */
export type Known<State, Changes> = Changes & {
  [Name in keyof Changes]: Name extends keyof State
    ? Frozen<State[Name]> & NoOthers<State[Name], Changes[Name]>
    : never;
};

/**
 * Writes several members into a draft of the state. One that the state lacks, or that holds
 * something else there, does not compile; `Object.assign` would let it pass.
 */
export function write<State extends object, Changes extends Partial<Frozen<State>>>(
  state: State,
  changes: Known<State, Changes>,
): void {
  Object.assign(state, changes);
}
