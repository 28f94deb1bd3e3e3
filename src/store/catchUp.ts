import { dequal } from 'dequal';

import { getSignInMark } from './signInMark';

/** The current rows at the top of a list of which the app has an older copy. */
export type MissedRows<Item> = {
  items: Item[];
  /** -1 when there is no further page. */
  nextPage: number;
  /** Whether they reach down to known rows, so that there is no gap. */
  isJoined: boolean;
};

export type ListPage<Item> = { items: Item[]; nextPage: number };

/** After this many pages without a known row, the list starts again from the top. */
const MOST_PAGES = 5;

const PAUSES_MS = [3000, 10_000, 30_000];

/**
 * For loads in the background: a failure shows no notice, and the load is repeated after growing
 * pauses. Returns undefined if all attempts fail, the result is no longer wanted or the sign-in
 * ends.
 */
export async function readQuietly<Result>(
  read: () => Promise<Result>,
  isWanted: () => boolean,
): Promise<Result | undefined> {
  const signIn = getSignInMark();
  for (const pause of [0, ...PAUSES_MS]) {
    if (pause > 0) await new Promise((resolve) => setTimeout(resolve, pause));
    if (signIn.hasEnded || !isWanted()) return undefined;
    try {
      const result = await read();
      return isWanted() ? result : undefined;
    } catch {
      // The loop tries again.
    }
  }
  return undefined;
}

type MissedRequest<Item> = {
  held: readonly Item[];
  getId: (item: Item) => string;
  readPage: (page: number) => Promise<ListPage<Item>>;
  /** False once a later load has begun, which returns the same rows. */
  isWanted: () => boolean;
};

/** Loads a list from the top down to the first page that ends with a known row. */
export function readMissed<Item>({ held, getId, readPage, isWanted }: MissedRequest<Item>) {
  const known = new Set(held.map(getId));

  async function read(): Promise<MissedRows<Item>> {
    const items: Item[] = [];
    let nextPage = 1;
    for (let count = 0; count < MOST_PAGES; count += 1) {
      const page = await readPage(nextPage);
      items.push(...page.items);
      ({ nextPage } = page);
      if (known.size === 0) break;
      // Live rows may be above the missed ones, so only the last row shows whether the gap is
      // closed.
      const last = page.items.at(-1);
      if (nextPage === -1 || !last || known.has(getId(last))) {
        return { items, nextPage, isJoined: true };
      }
    }
    return { items, nextPage, isJoined: false };
  }

  return readQuietly(read, isWanted);
}

/**
 * Merges missed rows into the known ones: new rows go where the service has them, known rows stay
 * in place with their new data.
 */
export function mergeMissed<Item>(
  held: readonly Item[],
  missed: readonly Item[],
  getId: (item: Item) => string,
): Item[] {
  const known = new Set(held.map(getId));
  const renewed = new Map(missed.map((item) => [getId(item), item]));
  /** New rows, by the known row below them. */
  const newAbove = new Map<string, Item[]>();
  let fresh: Item[] = [];
  let lastKnown: string | undefined;
  for (const [id, item] of renewed) {
    if (!known.has(id)) {
      fresh.push(item);
      continue;
    }
    newAbove.set(id, fresh);
    fresh = [];
    lastKnown = id;
  }
  if (lastKnown === undefined) return [...fresh, ...held];
  return held.flatMap((item) => {
    const id = getId(item);
    const now = renewed.get(id);
    // The same record is not drawn again.
    const row = now === undefined || dequal(now, item) ? item : now;
    return [...(newAbove.get(id) ?? []), row, ...(id === lastKnown ? fresh : [])];
  });
}
