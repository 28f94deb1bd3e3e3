import { join } from 'node:path';

import { findChromium, installPackages } from './lib/install.mjs';
import { capture, root } from './lib/run.mjs';

await installPackages();
const chromium = await findChromium();

// All checks run at once, so none of their programs gains by threads of its own.
const optimiser = JSON.stringify(join(root, 'scripts/lib/lazyOptimiser.cjs'));
const { NODE_OPTIONS = '' } = process.env;
process.env.NODE_OPTIONS = `${NODE_OPTIONS} --v8-pool-size=1 --require ${optimiser}`;

const pages = await capture('node', ['pages/build.mjs']);
if (pages.code !== 0) {
  console.error(pages.output);
  process.exit(1);
}

let passed = 0;
let failed = 0;

/**
 * Runs one check and adds what it counted. A check that counts nothing is one test itself, and
 * one that fails without a failed test (it did not even start) counts as one failure.
 */
async function check(name, command, args, { count, ...options } = {}) {
  const { code, output, seconds } = await capture(command, args, options);
  const counted = count?.(output) ?? { passed: 0, failed: 0 };
  const isGreen = code === 0;
  passed += counted.passed || (isGreen ? 1 : 0);
  failed += counted.failed || (isGreen ? 0 : 1);
  console.log(`${isGreen ? 'ok  ' : 'FAIL'}  ${name}  ${seconds.toFixed(0)} s`);
  if (!isGreen) console.log(output);
  return isGreen;
}

const number = (output, pattern) => Number(pattern.exec(output)?.[1] ?? 0);
const jestCount = (output) => {
  const line = /^Tests:.*$/m.exec(output)?.[0] ?? '';
  return { passed: number(line, /(\d+) passed/), failed: number(line, /(\d+) failed/) };
};
const journeyCount = (output) => ({
  passed: number(output, /^\S+ pass (\d+)/m),
  failed: number(output, /^\S+ fail (\d+)/m),
});

// The journeys in a browser take longest, and press what moves and read what passes, as a user does.
// What runs beside them takes what they leave of the processor.
const canWait = true;
const jest = (name, options, settings) =>
  check(name, 'npx', ['jest', '--ci', '--silent', ...options], { count: jestCount, ...settings });

async function readSources() {
  await check('lint', 'npm', ['run', '--silent', 'lint'], { canWait });
  await check('types', 'npm', ['run', '--silent', 'types'], { canWait });
}

async function runInBrowser() {
  const env = { CHROMIUM: chromium, JOURNEYS_AS_BUILT: '1' };
  await check('journeys', 'node', ['scripts/journeys.mjs'], { count: journeyCount, env });
}

/** One after the other: both builds write the pages that the app shows inside itself. */
async function build() {
  const hasWeb = await check('web build', 'node', ['scripts/build.mjs', 'web', 'dist']);
  const phoneBuild = ['scripts/build.mjs', 'android', 'ios', '.cache/phones'];
  const phoneBundles = check('Android and iOS bundles', 'node', phoneBuild, { canWait });
  if (hasWeb) await runInBrowser();
  // By itself the promise would be waited for here.
  return { phoneBundles };
}

const phones = ['--config', 'e2e/phone/jest.config.js'];
// It compiles the app for phones, which otherwise every worker would do for itself.
const first = 'signIn.phone.ts';
const preparations = Promise.all([
  jest('first phone journey', [...phones, first], { canWait }),
  readSources(),
]);
// The journeys in the browser leave gaps to their very end, and these are left to fill them.
const unitTests = preparations.then(() => jest('unit tests', [], { canWait }));

const { phoneBundles } = await build();
await preparations;
// They go by the clock, and would wait too long for the processor beside the others. What is left
// of those can wait.
await Promise.all([
  jest('phone journeys', [...phones, '--maxWorkers=100%', '--testPathIgnorePatterns', first]),
  phoneBundles,
  unitTests,
]);

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
