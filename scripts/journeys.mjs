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

// Whichever begins last ends last, so that must not be one of these.
const longest = ['toursInLight.journey.ts', 'toursInDark.journey.ts', 'oddAnswers.journey.ts'];
const files = [...new Set([...longest, ...readdirSync(join(root, 'e2e'))])]
  .filter((file) => file.endsWith('.journey.ts'))
  .filter((file) => names.length === 0 || names.some((name) => file.includes(name)))
  .map((file) => join('e2e', file));
// Without a file, Node would look for tests by itself and find the script that runs everything.
if (files.length === 0) {
  console.error(`There is no journey named ${names.join(' or ')}.`);
  process.exit(1);
}

process.chdir(root);
Object.assign(process.env, { CHROMIUM: chromium, NODE_OPTIONS: '--import tsx' });
startTests({ files, concurrency: 6 })
  .on('test:fail', () => (process.exitCode = 1))
  .compose(new spec())
  .pipe(process.stdout);
