const SLICE = 2000;

/** Lets the screen draw and take presses before the work goes on. */
export const nextTask = () => new Promise<void>((resolve) => setTimeout(resolve));

/** Works through a list that can be long, without holding the screen up. */
export async function inSlices<Item, Result>(
  items: readonly Item[],
  work: (slice: Item[]) => Result[],
): Promise<Result[]> {
  const results: Result[] = [];
  for (let start = 0; start < items.length; start += SLICE) {
    if (items.length > SLICE) await nextTask();
    results.push(...work(items.slice(start, start + SLICE)));
  }
  return results;
}
