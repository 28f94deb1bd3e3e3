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
 * Makes a stored state fit the initial one, since another version of the app may have written it.
 * Where the initial state has a list or a record, the stored one must have one too; if not, the
 * initial state is used. Missing members are added. So a member that is only sometimes a list must
 * not be one initially.
 */
export function fitToInitial<State>(initial: State, stored: unknown): State {
  const fitted = fit(initial, stored);
  return fitted === misfit ? initial : (fitted as State);
}

/**
 * Makes every slice fit its initial state before a reducer sees it. Slices that are not listed stay
 * as they are.
 */
export function fitSlices<Stored extends object>(initialState: object, restored: Stored): Stored {
  const slices = Object.entries(initialState)
    .filter(([name]) => name in restored)
    .map(([name, initial]) => [name, fitToInitial(initial, Reflect.get(restored, name))]);
  return { ...restored, ...Object.fromEntries(slices) };
}
