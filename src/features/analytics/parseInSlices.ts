import { nextTask } from '@/platform/device/nextTask';

/** The number of characters that are parsed at a time. */
const SLICE_LENGTH = 400_000;

/**
 * After this many failed cuts in a row the list has ended, or its rows are too nested to be cut.
 */
const MAX_MISSES = 10;

export function tryParse(json: string): unknown {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}

/**
 * The next rows of a list, and the place where the following row begins. The text between two rows
 * can also occur inside a row; only where a row really ends is everything before it valid JSON.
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
 * Parses an answer of many megabytes without blocking the screen. `read` is called several times,
 * each time with the next part of `results`; the last call also has the other members of the
 * answer.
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

  // Enough to contain the end of a row after the first slice.
  await fill(2 * SLICE_LENGTH);
  // Receiving the text from the network has already taken up this task.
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
