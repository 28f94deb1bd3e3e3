import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { run as startTests } from 'node:test';
import { spec } from 'node:test/reporters';

import { findChromium, installPackages } from './lib/install.mjs';
import { root, run } from './lib/run.mjs';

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

/** How many pages a file has open at once, where it is more than one. These files take longest. */
const pages = {
  toursInLight: 4,
  toursInDark: 4,
  mainMenu: 4,
  failures: 4,
  live: 4,
  oddAnswers: 2,
  readers: 2,
};
const pagesOf = (file) => pages[file.replace('.journey.ts', '')] ?? 1;
/** So many keep eight cores busy. More make each other wait. */
const MOST_PAGES = 8;

/** A file takes about as long to run as it is. */
const lengthOf = (file) => pagesOf(file) * 1e6 + statSync(join(root, 'e2e', file)).size;
const files = readdirSync(join(root, 'e2e'))
  .filter((file) => file.endsWith('.journey.ts'))
  .filter((file) => names.length === 0 || names.some((name) => file.includes(name)))
  // Only short ones are left when cores begin to run idle.
  .sort((one, other) => lengthOf(other) - lengthOf(one));
// Without a file, Node would look for tests by itself and find the script that runs everything.
if (files.length === 0) {
  console.error(`There is no journey named ${names.join(' or ')}.`);
  process.exit(1);
}

process.chdir(root);
const { NODE_OPTIONS = '' } = process.env;
Object.assign(process.env, { CHROMIUM: chromium, NODE_OPTIONS: `${NODE_OPTIONS} --import tsx` });

const totals = { pass: 0, fail: 0 };

/** Runs the tests of a file and prints what came of them, but for the counts. */
async function runFile(file) {
  let output = '';
  const events = startTests({ files: [join('e2e', file)] });
  events.on('test:fail', () => (process.exitCode = 1));
  for await (const text of events.compose(new spec())) output += text;
  for (const name of Object.keys(totals)) {
    totals[name] += Number(new RegExp(`^\\S+ ${name} (\\d+)`, 'm').exec(output)?.[1] ?? 0);
  }
  console.log(output.replace(/^\S*ℹ .*\n/gm, '').trim());
}

let openPages = 0;
let wake;
const runs = [];
for (const file of files) {
  while (openPages > 0 && openPages + pagesOf(file) > MOST_PAGES) {
    await new Promise((resolve) => (wake = resolve));
  }
  openPages += pagesOf(file);
  const run = runFile(file).then(() => {
    openPages -= pagesOf(file);
    wake?.();
  });
  runs.push(run);
}
await Promise.all(runs);
console.log(`\nℹ pass ${totals.pass}\nℹ fail ${totals.fail}`);
