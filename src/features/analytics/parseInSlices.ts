import { nextTask } from '@/platform/device/nextTask';

/** So many characters are parsed at a time. */
const SLICE_LENGTH = 400_000;

/** More misses in a row than this mean that the list has ended, or is too nested to be cut. */
const MAX_MISSES = 10;

export function tryParse(json: string): unknown {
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
function cutRows(json: string) {
  const gap = /\}\s*,(?=\s*\{)/g;
  gap.lastIndex = SLICE_LENGTH;
  for (let misses = 0; misses < MAX_MISSES && gap.test(json); misses += 1) {
    const rows = tryParse(`[${json.slice(0, gap.lastIndex - 1)}]`);
    if (Array.isArray(rows)) return { rows, end: gap.lastIndex };
  }
  return undefined;
}

/**
 * Reads an answer of many megabytes without holding the screen up. `read` gets the answer several
 * times over, each time with the next of its `results`; what else the answer holds, it gets last.
 */
export async function parseInSlices<Answer extends { results: unknown[] }>(
  readPiece: () => Promise<string>,
  read: (answer: unknown) => Answer,
): Promise<Answer> {
  let json = '';
  let isOver = false;
  async function fill(length: number) {
    while (!isOver && json.length < length) {
      const piece = await readPiece();
      json += piece;
      isOver = piece === '';
    }
  }

  // Enough for the gap in which the first slice ends.
  await fill(2 * SLICE_LENGTH);
  // Taking the text over from the network has used up this task.
  if (json.length > SLICE_LENGTH) await nextTask();
  const head = /^.*?"results"\s*:\s*\[/s.exec(json.slice(0, SLICE_LENGTH))?.[0] ?? '';
  const isAtTop = tryParse(`${head}]}`) !== undefined;
  const slices: Answer['results'][] = [];
  json = json.slice(head.length);
  for (let cut = isAtTop && cutRows(json); cut; cut = cutRows(json)) {
    slices.push(read({ results: cut.rows }).results);
    json = json.slice(cut.end);
    await nextTask();
    await fill(2 * SLICE_LENGTH);
  }
  await fill(Infinity);
  const last = read(JSON.parse(head + json));
  return slices.length > 0 ? { ...last, results: slices.concat([last.results]).flat() } : last;
}
