import { nextTask } from '@/platform/device/nextTask';

/** The longest time that the screen has to wait, on fast and slow devices alike. */
const SLICE_TIME = 10;

/** Collects the items of a generator without blocking the screen, however many there are. */
export async function inSlices<Result>(work: Iterable<Result>): Promise<Result[]> {
  const results: Result[] = [];
  let end = performance.now() + SLICE_TIME;
  for (const result of work) {
    results.push(result);
    if (performance.now() < end) continue;
    await nextTask();
    end = performance.now() + SLICE_TIME;
  }
  return results;
}

function* changeEach<Item, Result>(items: Iterable<Item>, change: (item: Item) => Result) {
  for (const item of items) yield change(item);
}

/** Maps a list in the same way. */
export const mapInSlices = <Item, Result>(
  items: Iterable<Item>,
  change: (item: Item) => Result,
): Promise<Result[]> => inSlices(changeEach(items, change));
