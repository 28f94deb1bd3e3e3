import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

import { findChromium, installPackages } from './lib/install.mjs';
import { capture, root, run } from './lib/run.mjs';

/** `node scripts/journeys.mjs [name ...]`: the journeys whose file names contain one of the names. */
const names = process.argv.slice(2);

await installPackages();
const chromium = await findChromium();

const newest = (path) =>
  statSync(path).isDirectory()
    ? Math.max(0, ...readdirSync(path).map((entry) => newest(join(path, entry))))
    : statSync(path).mtimeMs;
const built = join(root, 'dist', 'index.html');
const sources = [
  'index.ts',
  'src',
  'pages',
  'app.json',
  'app.config.js',
  'package-lock.json',
  'metro.config.js',
];
const isStale =
  !existsSync(built) ||
  sources.some((source) => newest(join(root, source)) > statSync(built).mtimeMs);
if (isStale && !process.env.JOURNEYS_AS_BUILT) {
  const code = await run('node', ['scripts/build.mjs', 'web', 'dist']);
  if (code !== 0) process.exit(code);
}

/**
 * These walk over screen after screen with several pages at once, and wait for each however long it
 * takes. They use what the others leave of the machine, from the beginning to the end.
 */
const walks = ['toursInLight', 'toursInDark', 'mainMenu'];
/** So many walks fill eight cores. */
const MOST_WALKS = 2;

/** Journeys press what moves and read what passes: so many files at once do not make each other late. */
const MOST_FILES = 5;
/** These take longest, and begin first; the first of them does the work of two. */
const pages = { failures: 2, oddAnswers: 1, readers: 1 };

const nameOf = (file) => file.replace('.journey.ts', '');
const first = [...walks, ...Object.keys(pages)].map((name) => `${name}.journey.ts`);
const files = [...new Set([...first, ...readdirSync(join(root, 'e2e'))])]
  .filter((file) => file.endsWith('.journey.ts'))
  .filter((file) => names.length === 0 || names.some((name) => file.includes(name)));
// Without a file, Node would look for tests by itself and find the script that runs everything.
if (files.length === 0) {
  console.error(`There is no journey named ${names.join(' or ')}.`);
  process.exit(1);
}

const totals = { pass: 0, fail: 0 };

/** Runs the tests of a file and prints what came of them, but for the counts. */
async function runFile(file, niceness) {
  const test = ['--import', 'tsx', '--test-reporter', 'spec', join('e2e', file)];
  const command = ['-n', niceness, process.execPath, ...test];
  const { code, output } = await capture('nice', command, { CHROMIUM: chromium });
  if (code !== 0) process.exitCode = 1;
  for (const name of Object.keys(totals)) {
    totals[name] += Number(new RegExp(`^\\S+ ${name} (\\d+)`, 'm').exec(output)?.[1] ?? 0);
  }
  console.log(output.replace(/^\S*ℹ .*\n/gm, '').trim());
}

/** Runs files side by side as long as together they take no more than there is. */
async function runFiles(list, niceness, most, sizeOf = () => 1) {
  const runs = [];
  let taken = 0;
  let wake;
  for (const file of list) {
    const size = sizeOf(file);
    while (taken > 0 && taken + size > most) await new Promise((resolve) => (wake = resolve));
    taken += size;
    const run = runFile(file, niceness).then(() => {
      taken -= size;
      wake?.();
    });
    runs.push(run);
  }
  await Promise.all(runs);
}

const isWalk = (file) => walks.includes(nameOf(file));
await Promise.all([
  runFiles(files.filter(isWalk), 10, MOST_WALKS),
  runFiles(
    files.filter((file) => !isWalk(file)),
    0,
    MOST_FILES,
    (file) => pages[nameOf(file)] ?? 1,
  ),
]);
console.log(`\nℹ pass ${totals.pass}\nℹ fail ${totals.fail}`);
