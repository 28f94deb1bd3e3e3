import { LoadType } from '@/constants/contentEnums';

import {
  findNew,
  getNextPage,
  hasKnown,
  type ListPage,
  type MissedRows,
  reachesKnown,
} from './listRows';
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
  /** The known rows were searched too narrowly. What is read reaches down to the last one. */
  isAnew?: boolean;
};

/** A service may answer every request with its first page; a later one comes where this was empty. */
const withNumbers =
  <Page extends ListPage<unknown>>(readPage: (page: number) => Promise<Page>) =>
  async (page: number): Promise<Page> => {
    const answer = await readPage(page);
    return { ...answer, Page: Math.max(page, answer.Page) };
  };

/** Reads a list from the top down to the first page that ends with a known row, all as one page. */
async function readDown<Item, Page extends ListPage<Item>>(
  held: readonly Item[],
  getId: (item: Item) => string,
  readPage: (page: number) => Promise<Page>,
  isDown = (answer: Page) => reachesKnown(answer, held, getId),
): Promise<Page> {
  const read = withNumbers(readPage);
  let answer = await read(1);
  while (held.length > 0 && answer.Page < MOST_PAGES && !isDown(answer)) {
    const next = await read(answer.Page + 1);
    // Some services do not tell how many pages they have, and end with an empty one.
    const TotalPages = next.Items.length > 0 ? next.TotalPages : next.Page;
    answer = { ...next, TotalPages, Items: [...answer.Items, ...next.Items] };
  }
  return answer;
}

/** Loads in the background what a list has missed. */
export const readMissed = <Item>(request: MissedRequest<Item>) =>
  readQuietly(async (): Promise<MissedRows<Item>> => {
    const { held, getId, readPage, isAnew = false } = request;
    const hasLast = (answer: ListPage<Item>) =>
      getNextPage(answer) === -1 || hasKnown(answer, held.slice(-1), getId);
    const answer = await readDown(held, getId, readPage, isAnew ? hasLast : undefined);
    return {
      items: [...answer.Items],
      nextPage: getNextPage(answer),
      isJoined: !isAnew && held.length > 0 && reachesKnown(answer, held, getId),
    };
  }, request.isWanted);

/**
 * Loads the page of a list that `loadType` asks for. Rows that were added at the top push known ones
 * onto the next pages, which are passed over. A list that goes on with known rows has ended.
 */
export async function readOn<Item, Page extends ListPage<Item>>(
  { data, nextPage }: { data: readonly Item[] | null; nextPage: number },
  loadType: LoadType,
  getId: (item: Item) => string,
  readPage: (page: number) => Promise<Page>,
): Promise<Page> {
  const held = data ?? [];
  if (loadType === LoadType.CatchUp) return readDown(held, getId, readPage);
  if (loadType !== LoadType.PageLoad) return readPage(1);

  const read = withNumbers(readPage);
  const countNew = ({ Items }: Page) => findNew(Items, held, getId).length;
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
