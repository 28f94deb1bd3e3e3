import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { capture, root, run } from './run.mjs';

const marker = join(root, 'node_modules', '.installed');

/** Installs the packages when the lock file has changed since the last time. */
export async function installPackages() {
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(marker) && readFileSync(marker, 'utf8') === lock) return;
  console.log('Installing packages ...');
  // `npm ci` deletes everything first, under the feet of whatever else is running from this folder.
  const command = existsSync(join(root, 'node_modules')) ? 'install' : 'ci';
  // The lock file says which packages they are, so what was fetched before need not be asked for.
  const options = ['--prefer-offline', '--no-audit', '--no-fund', '--loglevel', 'error'];
  const code = await run('npm', [command, ...options]);
  if (code !== 0) process.exit(code);
  writeFileSync(marker, lock);
}

/** Finds Chromium, and installs it where that is possible without asking. */
export async function findChromium() {
  // The shell is the same browser without a window, and starts in half the time.
  const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];
  const find = async () => {
    if (process.env.CHROMIUM) return process.env.CHROMIUM;
    const { code, output } = await capture('sh', [
      '-c',
      `command -v ${names.join(' || command -v ')}`,
    ]);
    return code === 0 ? output.trim() : undefined;
  };
  const found = await find();
  if (found) return found;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium ...');
    const { code, output } = await capture('sh', [
      '-c',
      'apt-get update -q && DEBIAN_FRONTEND=noninteractive apt-get install -yq chromium-headless-shell',
    ]);
    if (code !== 0) console.error(output);
    const installed = await find();
    if (installed) return installed;
  }
  console.error(
    'The browser journeys need Chromium: install the package "chromium", or name a browser in CHROMIUM.',
  );
  process.exit(1);
}
