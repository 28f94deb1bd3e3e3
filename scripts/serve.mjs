import { existsSync } from 'node:fs';
import { join } from 'node:path';

import { installPackages } from './lib/install.mjs';
import { root } from './lib/run.mjs';

await installPackages();
process.env.DIST ??= join(root, 'dist');
if (!existsSync(join(process.env.DIST, 'index.html'))) {
  console.error('There is no web build yet: run "npm run build" first.');
  process.exit(1);
}
// In this process, so that the port is free as soon as it ends.
await import('tsx');
await import('../service/main.ts');
