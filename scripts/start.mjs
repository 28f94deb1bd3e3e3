import { spawn } from 'node:child_process';
import { createServer } from 'node:net';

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

// Phones on the same network reach the service at this computer's address.
const service = spawn('npx', ['tsx', 'service/main.ts'], {
  cwd: root,
  env: { LIVE: '1', ...process.env, PORT: String(servicePort), HOST: '0.0.0.0' },
  stdio: ['ignore', 'inherit', 'inherit'],
});
service.on('exit', (code) => {
  console.error('The local service has stopped.');
  process.exit(code ?? 1);
});

console.log(`
  Tavrin             http://localhost:${appPort}
  Sign in as         full@example.com
  Password           tavrin
  Other users        see README.md
`);

const code = await run('npx', ['expo', 'start', '--port', String(appPort)], {
  EXPO_PUBLIC_SERVICE_PORT: String(servicePort),
});
service.removeAllListeners('exit');
service.kill();
process.exit(code);
