import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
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

/** Where Chrome is on a Mac, which puts no browser on the PATH. */
const MAC_BROWSERS = ['Google Chrome', 'Chromium'].flatMap((name) =>
  ['/Applications', join(homedir(), 'Applications')].map((folder) =>
    join(folder, `${name}.app`, 'Contents', 'MacOS', name),
  ),
);

/** A Chromium that this computer has. */
async function findBrowser() {
  // The shell is the same browser without a window, and starts in half the time.
  const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];
  const { code, output } = await capture('sh', [
    '-c',
    `command -v ${names.join(' || command -v ')}`,
  ]);
  return code === 0 ? output.trim() : MAC_BROWSERS.find((path) => existsSync(path));
}

/**
 * Finds Chromium, or installs it. Without a path it is Playwright's own, which Playwright finds by
 * itself.
 */
export async function findChromium() {
  const found = process.env.CHROMIUM ?? (await findBrowser());
  if (found) return found;
  // Debian's package brings the libraries that the browser needs.
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium ...');
    const { code, output } = await capture('sh', [
      '-c',
      'apt-get update -q && DEBIAN_FRONTEND=noninteractive apt-get install -yq chromium-headless-shell',
    ]);
    if (code !== 0) console.error(output);
    const installed = await findBrowser();
    if (installed) return installed;
  }
  const playwright = join(root, 'node_modules', 'playwright-core', 'cli.js');
  const code = await run(process.execPath, [playwright, 'install', 'chromium-headless-shell']);
  if (code === 0) return undefined;
  console.error(
    'The browser journeys need Chromium: install Chrome or Chromium, or name a browser in CHROMIUM.',
  );
  process.exit(1);
}
