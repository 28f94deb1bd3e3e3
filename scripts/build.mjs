import { join } from 'node:path';

import { compressFiles } from './lib/compress.mjs';
import { installPackages } from './lib/install.mjs';
import { root, run } from './lib/run.mjs';

/** `node scripts/build.mjs web dist`: one or more platforms and, last, the folder. */
const platforms = process.argv.slice(2, -1);
const folder = process.argv.at(-1);

await installPackages();
const pages = await run('node', ['pages/build.mjs']);
if (pages !== 0) process.exit(pages);
const code = await run('npx', [
  'expo',
  'export',
  ...platforms.flatMap((platform) => ['--platform', platform]),
  '--output-dir',
  folder,
]);
if (code === 0 && platforms.includes('web')) await compressFiles(join(root, folder));
process.exit(code);
