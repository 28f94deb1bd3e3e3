import { findChromium, installPackages } from './lib/install.mjs';
import { capture } from './lib/run.mjs';

await installPackages();
await findChromium();

let passed = 0;
let failed = 0;

/**
 * Runs one check and adds what it counted. A check that counts nothing is one test itself, and
 * one that fails without a failed test (it did not even start) counts as one failure.
 */
async function check(name, command, args, count) {
  const { code, output, seconds } = await capture(command, args);
  const counted = count?.(output) ?? { passed: 0, failed: 0 };
  const isGreen = code === 0;
  passed += counted.passed || (isGreen ? 1 : 0);
  failed += counted.failed || (isGreen ? 0 : 1);
  console.log(`${isGreen ? 'ok  ' : 'FAIL'}  ${name}  ${seconds.toFixed(0)} s`);
  if (!isGreen) console.log(output);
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

// One after the other: each uses all cores, and a journey that goes by the clock is not held up.
await check('lint', 'npm', ['run', '--silent', 'lint']);
await check('types', 'npm', ['run', '--silent', 'types']);
await check('unit tests', 'npm', ['run', '--silent', 'unit', '--', '--ci', '--silent'], jestCount);
await check('web build', 'npm', ['run', '--silent', 'build']);
await check('journeys', 'npm', ['run', '--silent', 'journeys'], journeyCount);
await check('Android bundle', 'npm', ['run', '--silent', 'build:android']);
await check('iOS bundle', 'npm', ['run', '--silent', 'build:ios']);
await check('phone journeys', 'npm', ['run', '--silent', 'phones', '--', '--ci'], jestCount);

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
