import { nextTask } from './inSlices';

/** So many characters are parsed at a time. */
const SLICE_LENGTH = 400_000;

/** More misses in a row than this mean that the list has ended, or is too nested to be cut. */
const MAX_MISSES = 10;

function tryParse(json: string): unknown {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}

/**
 * The next rows of a list, and where the one after them begins. What looks like the gap between two
 * rows may lie inside a row or a text; only at a true gap is what comes before it valid JSON.
 */
function cutRows(json: string, start: number) {
  const gap = /\}\s*,(?=\s*\{)/g;
  gap.lastIndex = start + SLICE_LENGTH;
  for (let misses = 0; misses < MAX_MISSES && gap.test(json); misses += 1) {
    const rows = tryParse(`[${json.slice(start, gap.lastIndex - 1)}]`);
    if (Array.isArray(rows)) return { rows, end: gap.lastIndex };
  }
  return undefined;
}

/**
 * Reads an answer of many megabytes without holding the screen up. `read` gets the answer several
 * times over, each time with the next of its `results`.
 */
export async function parseInSlices<Row>(json: string, read: (answer: unknown) => Row[]) {
  // Taking the text over from the network has used up this task.
  if (json.length > SLICE_LENGTH) await nextTask();
  const head = /^.*?"results"\s*:\s*\[/s.exec(json.slice(0, SLICE_LENGTH))?.[0] ?? '';
  const isAtTop = tryParse(`${head}]}`) !== undefined;
  const slices: Row[][] = [];
  let start = head.length;
  for (let cut = isAtTop && cutRows(json, start); cut; cut = cutRows(json, start)) {
    slices.push(read({ results: cut.rows }));
    start = cut.end;
    await nextTask();
  }
  slices.push(read(JSON.parse(head + json.slice(start))));
  return ([] as Row[]).concat(...slices);
}
