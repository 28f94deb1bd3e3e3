import { getOwn } from '@/utils/getOwn';
import { isRecord } from '@/utils/shape';

const misfit = Symbol('misfit');

function fit(initial: unknown, stored: unknown): unknown {
  if (stored === undefined) return initial;
  if (typeof initial !== 'object' || initial === null) return stored;
  if (stored === null) return initial;
  if (!isRecord(initial)) return Array.isArray(stored) ? stored : misfit;
  if (!isRecord(stored)) return misfit;

  let fitted = stored;
  for (const [name, member] of Object.entries(initial)) {
    const given = getOwn(stored, name);
    const sound = fit(member, given);
    if (sound === misfit) return misfit;
    if (sound !== given) fitted = { ...fitted, [name]: sound };
  }
  return fitted;
}

/**
 * What another version of the app has stored, held against the initial state: where that has a list
 * or a record there must be one too, or all gives way to the initial state. Members that it lacks
 * are added. A member that is sometimes a list and sometimes not must therefore not begin as one.
 */
export function fitToInitial<State>(initial: State, stored: unknown): State {
  const fitted = fit(initial, stored);
  return fitted === misfit ? initial : (fitted as State);
}

/** No reducer sees a stored slice of another shape than its own. Slices of others stay as they are. */
export function fitSlices<Stored extends object>(initialState: object, restored: Stored): Stored {
  const slices = Object.entries(initialState)
    .filter(([name]) => name in restored)
    .map(([name, initial]) => [name, fitToInitial(initial, Reflect.get(restored, name))]);
  return { ...restored, ...Object.fromEntries(slices) };
}
