import { LoadType } from '@/constants/contentEnums';

import { findNew, getNextPage, type ListPage, type MissedRows } from './listRows';
import { getSignInMark } from './signInMark';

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
      items.push(...page.Items);
      nextPage = getNextPage(page);
      if (known.size === 0) break;
      // Live rows may be above the missed ones, so only the last row shows whether the gap is
      // closed.
      const last = page.Items.at(-1);
      if (nextPage === -1 || !last || known.has(getId(last))) {
        return { items, nextPage, isJoined: true };
      }
    }
    return { items, nextPage, isJoined: false };
  }

  return readQuietly(read, isWanted);
}

/**
 * Loads the page of a list that `loadType` asks for. Rows that were added at the top push known ones
 * onto the next pages, which are passed over. A list that goes on with known rows has ended. To catch
 * up, the pages from the top down to the first known row are read as one.
 */
export async function readOn<Item, Page extends ListPage<Item>>(
  { data, nextPage }: { data: readonly Item[] | null; nextPage: number },
  loadType: LoadType,
  getId: (item: Item) => string,
  readPage: (page: number) => Promise<Page>,
): Promise<Page> {
  // A service may answer every request with its first page.
  const read = async (page: number) => ({ ...(await readPage(page)), Page: page });
  const held = data ?? [];
  const countNew = ({ Items }: Page) => findNew(Items, held, getId).length;

  if (loadType === LoadType.CatchUp) {
    let answer = await read(1);
    const isApart = () => getNextPage(answer) !== -1 && countNew(answer) === answer.Items.length;
    while (held.length > 0 && answer.Page < MOST_PAGES && isApart()) {
      const next = await read(answer.Page + 1);
      answer = { ...next, Items: [...answer.Items, ...next.Items] };
    }
    return answer;
  }
  if (loadType !== LoadType.PageLoad) return readPage(1);

  const isKnown = (answer: Page) =>
    answer.Items.length > 0 && getNextPage(answer) !== -1 && countNew(answer) === 0;

  let answer = await read(nextPage);
  const lastHeld = Math.ceil(held.length / answer.Items.length);
  if (isKnown(answer) && lastHeld > answer.Page + 1) {
    const ahead = await read(lastHeld);
    // If the service has dropped some of the held rows, they end before this page.
    if (countNew(ahead) < ahead.Items.length) answer = ahead;
  }
  for (let count = 1; isKnown(answer); count += 1) {
    if (count === MOST_PAGES) return { ...answer, TotalPages: answer.Page };
    answer = await read(answer.Page + 1);
  }
  return answer;
}
