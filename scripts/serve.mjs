import { existsSync } from 'node:fs';
import { join } from 'node:path';

import { installPackages } from './lib/install.mjs';
import { root, run } from './lib/run.mjs';

await installPackages();
const dist = process.env.DIST ?? join(root, 'dist');
if (!existsSync(join(dist, 'index.html'))) {
  console.error('There is no web build yet: run "npm run build" first.');
  process.exit(1);
}
process.exit(await run('npx', ['tsx', 'service/main.ts'], { DIST: dist }));
