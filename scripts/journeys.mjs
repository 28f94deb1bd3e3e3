import { existsSync, readdirSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join, resolve } from 'node:path';
import { Readable } from 'node:stream';
import { run as startTests } from 'node:test';
import { spec } from 'node:test/reporters';

import { findChromium, installPackages } from './lib/install.mjs';
import { root, run } from './lib/run.mjs';
import { endJourneys } from './lib/secondTime.mjs';

/** `node scripts/journeys.mjs [name ...]`: the journeys whose file names contain one of the names. */
const names = process.argv.slice(2);

/**
 * The longest ones, in rising order. They begin first, as whichever began last would leave the
 * machine idle at the end.
 */
const LONGEST = [
  'failures',
  'sheetPages',
  'charts',
  'toursInLight',
  'oddAnswers',
  'toursInDark',
  'everyList',
];
const getLength = (file) => LONGEST.indexOf(file.replace('.journey.ts', ''));

const files = readdirSync(join(root, 'e2e'))
  .filter((file) => file.endsWith('.journey.ts'))
  .filter((file) => names.length === 0 || names.some((name) => file.includes(name)))
  .sort((one, other) => getLength(other) - getLength(one))
  .map((file) => join('e2e', file));
// Without a file, Node would look for tests by itself and find the script that runs everything.
if (files.length === 0) {
  console.error(`There is no journey named ${names.join(' or ')}.`);
  process.exit(1);
}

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
  'babel.config.js',
  'metro.config.js',
  'public',
  '.env',
  'assets/fonts',
  'assets/images',
  'assets/sounds',
];
const isStale =
  !existsSync(built) ||
  sources.some((source) => newest(join(root, source)) > statSync(built).mtimeMs);
if (isStale) {
  const code = await run('node', ['scripts/build.mjs', 'web', 'dist']);
  if (code !== 0) process.exit(code);
}

process.chdir(root);
const { NODE_OPTIONS = '' } = process.env;
process.env.NODE_OPTIONS = `${NODE_OPTIONS} --import tsx`;
if (chromium) process.env.CHROMIUM = chromium;

// A journey is the app, its service and a browser that draws without a graphics card. More at once
// would make each other wait, and steps that go by the clock fail.
const concurrency = Math.ceil(availableParallelism() * 0.6);

/** The results without their sums, which would follow each file. */
async function* withoutSums(events) {
  for await (const event of events) {
    const isSum = event.type === 'test:diagnostic' && /^\w+ [\d.]+$/.test(event.data.message);
    if (!isSum) yield event;
  }
}

/** Plays a file, or only the journeys whose names fit a pattern. */
async function play(file, pattern) {
  const failed = [];
  let passed = 0;
  const isJourney = ({ name, details }) =>
    details.type !== 'suite' && resolve(name) !== join(root, file);
  const events = startTests({ files: [file], testNamePatterns: pattern && [new RegExp(pattern)] })
    .on('test:pass', (test) => (passed += !test.skip && isJourney(test) ? 1 : 0))
    .on('test:fail', ({ name, details }) => {
      if (details.error.failureType !== 'subtestsFailed') failed.push({ file, name });
    });
  const report = Readable.from(withoutSums(events)).compose(new spec());
  process.stdout.write((await report.toArray()).join(''));
  return { passed, failed };
}

async function playAll() {
  const total = { passed: 0, failed: [] };
  const waiting = [...files];
  let done = 0;
  const playNext = async () => {
    for (let file = waiting.shift(); file; file = waiting.shift()) {
      const { passed, failed } = await play(file);
      total.passed += passed;
      total.failed.push(...failed);
      console.log(`${(done += 1)} of ${files.length} files`);
    }
  };
  await Promise.all(Array.from({ length: concurrency }, playNext));
  return total;
}

await endJourneys(await playAll(), async ({ file, name }, pattern) => {
  // What fails between the journeys of a file bears the file's name.
  const { passed, failed } = await play(
    file,
    resolve(name) === join(root, file) ? undefined : pattern,
  );
  return passed > 0 && failed.length === 0;
});
