import { spawn } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { watch } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';

import { installPackages } from './lib/install.mjs';
import { root, run } from './lib/run.mjs';

await installPackages();
await run('node', ['pages/build.mjs']);

/** The wanted port, or the next free one. */
function freePort(port) {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(freePort(port + 1)));
    probe.listen(port, () => probe.close(() => resolve(port)));
  });
}

const servicePort = await freePort(Number(process.env.PORT ?? 8090));
const appPort = await freePort(8081);

/** Made once, so that a change in the service signs nobody out. */
const TOKEN_KEY = randomBytes(32).toString('hex');

/** Started by Node itself: a command in between would end without it, and keep the port taken. */
function startService() {
  // Phones on the same network reach the service at this computer's address.
  const env = {
    LIVE: '1',
    TOKEN_KEY,
    ...process.env,
    PORT: String(servicePort),
    HOST: '0.0.0.0',
  };
  return spawn(process.execPath, ['--import', 'tsx', 'service/main.ts'], {
    cwd: root,
    env,
    stdio: ['ignore', 'inherit', 'inherit'],
  });
}
let service = startService();

function restartService() {
  const restart = () => (service = startService());
  if (service.exitCode !== null || service.signalCode !== null) return restart();
  service.once('exit', restart);
  return service.kill();
}

/** Calls back once the files in a folder have stopped changing. */
function onChange(folder, callBack) {
  let pause;
  watch(join(root, folder), { recursive: true }, () => {
    clearTimeout(pause);
    pause = setTimeout(callBack, 300);
  });
}
onChange('service', restartService);
onChange('pages', () => run('node', ['pages/build.mjs']));

process.on('exit', () => service.kill());
// The development server gets the same signal from the terminal, and ends by itself.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());

console.log(`
  Tavrin             http://localhost:${appPort}
  Sign in as         full@example.com
  Password           tavrin
  Other users        see README.md
`);

const code = await run('npx', ['expo', 'start', '--port', String(appPort)], {
  EXPO_PUBLIC_SERVICE_PORT: String(servicePort),
  // A reload of the page does not ask for the password again.
  EXPO_PUBLIC_TRACK_SESSION: process.env.EXPO_PUBLIC_TRACK_SESSION ?? 'false',
});
process.exit(code);
