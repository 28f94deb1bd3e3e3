import { installPackages } from './lib/install.mjs';
import { capture } from './lib/run.mjs';
import { SECOND_TIME } from './lib/secondTime.mjs';

const MINUTE = 60_000;

await installPackages();

const number = (output, pattern) => Number(pattern.exec(output)?.[1] ?? 0);
const countTests = (output) => {
  const line = /^Tests:.*$/m.exec(output)?.[0] ?? '';
  return { passed: number(line, /(\d+) passed/), failed: number(line, /(\d+) failed/) };
};
const countJourneys = (output) => ({
  passed: number(output, /^(\d+) passed, \d+ failed$/m),
  failed: number(output, /^\d+ passed, (\d+) failed$/m),
});

const progress = ['--reporters', 'default', '--reporters', './scripts/lib/jestProgress.cjs'];

// One after the other: each uses all cores, and a journey that goes by the clock is not held up.
const checks = [
  { name: 'lint', args: ['lint'] },
  { name: 'types', args: ['types'] },
  { name: 'unit tests', args: ['unit', '--', '--ci', '--silent', ...progress], count: countTests },
  { name: 'web build', args: ['build'] },
  { name: 'journeys in a browser', args: ['journeys'], count: countJourneys },
  { name: 'Android bundle', args: ['build:android'] },
  { name: 'iOS bundle', args: ['build:ios'] },
  { name: 'journeys for phones', args: ['phones'], count: countJourneys },
];

let passed = 0;
let failed = 0;
const late = [];

console.log('This takes about 20 minutes, most of it for the journeys in a browser.\n');
for (const [index, { name, args, count }] of checks.entries()) {
  console.log(`${index + 1} of ${checks.length}  ${name}`);
  let told = Date.now();
  const { code, output, seconds } = await capture('npm', ['run', '--silent', ...args], (line) => {
    if (Date.now() - told < MINUTE || !/^\d+ of \d+ files$/.test(line)) return;
    told = Date.now();
    console.log(`        ${line}`);
  });

  // A check that counts nothing is one test itself, and one that fails without a failed test (it
  // did not even start) counts as one failure.
  const counted = count?.(output) ?? { passed: 0, failed: 0 };
  const isGreen = code === 0;
  passed += counted.passed || (isGreen ? 1 : 0);
  failed += counted.failed || (isGreen ? 0 : 1);
  console.log(`        ${isGreen ? 'ok' : 'FAIL'}  ${seconds.toFixed(0)} s`);
  if (!isGreen) console.log(output);
  const [, names] = output.split(`${SECOND_TIME}\n`);
  if (names) late.push(names.slice(0, names.indexOf('\n\n')));
}

if (late.length > 0) console.log(`\n${SECOND_TIME}\n${late.join('\n')}`);
console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
