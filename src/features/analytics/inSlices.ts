import { nextTask } from '@/platform/device/nextTask';

/** So long at most the screen waits for its turn, on a fast device as on a slow one. */
const SLICE_TIME = 10;

/** Collects what a generator makes one by one, however much it is, without holding the screen up. */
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

/** What becomes of each item, in the same way. */
export const mapInSlices = <Item, Result>(
  items: Iterable<Item>,
  change: (item: Item) => Result,
): Promise<Result[]> => inSlices(changeEach(items, change));
