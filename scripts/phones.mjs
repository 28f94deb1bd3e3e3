import { readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';

import { root, run } from './lib/run.mjs';
import { endJourneys } from './lib/secondTime.mjs';

/** `node scripts/phones.mjs [name ...]`: the phone journeys whose file names contain one of the names. */
const names = process.argv.slice(2);

const results = join(tmpdir(), `phones-${process.pid}.json`);

async function play(options) {
  const code = await run('npx', [
    'jest',
    '--ci',
    '--config=e2e/phone/jest.config.js',
    '--reporters=default',
    '--reporters=./scripts/lib/jestProgress.cjs',
    '--json',
    `--outputFile=${results}`,
    ...options,
  ]);
  // Without results, no journey has started.
  const read = await readFile(results, 'utf8').catch(() => process.exit(code || 1));
  await rm(results);
  const { numPassedTests, testResults } = JSON.parse(read);
  const failed = testResults
    .filter(({ status }) => status === 'failed')
    .flatMap(({ name: path, assertionResults }) => {
      const file = relative(root, path);
      const journeys = assertionResults.filter(({ status }) => status === 'failed');
      // A file that could not be read has no journeys.
      return journeys.length > 0
        ? journeys.map(({ fullName }) => ({ file, name: fullName }))
        : [{ file, name: '' }];
    });
  return { passed: numPassedTests, failed };
}

await endJourneys(await play(names), async ({ file, name }, pattern) => {
  const { passed, failed } = await play(name ? [file, '--testNamePattern', pattern] : [file]);
  return passed > 0 && failed.length === 0;
});
