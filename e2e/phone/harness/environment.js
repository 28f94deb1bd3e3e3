const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const { setTimeout: pause } = require('node:timers/promises');
const { WebSocket } = require('ws');
require('tsx/cjs');

const { methods, statics, iteratorHelpers } = require('../../../scripts/lint/hermes.json');

// Loaded outside the app's sandbox, so that the service can use all of Node and is loaded only once
// for many journeys.
const { startService } = require('../../../service/startService.ts');

// When a worker exits, its journeys are done. This skips freeing its memory, which takes longer
// than Jest waits.
if (process.send) process.once('exit', () => process.exit());

function removeWhatHermesLacks(engine) {
  for (const [name, owner] of Object.entries(methods)) delete engine[owner].prototype[name];
  for (const [owner, names] of Object.entries(statics)) {
    for (const name of names) delete engine[owner]?.[name];
  }
  for (const name of iteratorHelpers) delete engine.Iterator?.prototype[name];
}

/** Closing the service makes the app's last requests fail, for which it may still load code. */
async function untilNetworkRests() {
  const isBusy = () =>
    process.getActiveResourcesInfo().some((kind) => /TCP|Connect|Addr/.test(kind));
  for (let turn = 0, quiet = 0; turn < 300 && quiet < 5; turn += 1) {
    await pause(10);
    quiet = isBusy() ? 0 : quiet + 1;
  }
}

/** A phone with its own local service. */
module.exports = class PhoneEnvironment extends ReactNativeEnvironment {
  async setup() {
    await super.setup();
    this.service = await startService({ isAfterClose: true });
    this.global.process.env.EXPO_PUBLIC_SERVICE_PORT = String(this.service.port);
    this.global.WebSocket = WebSocket;
    removeWhatHermesLacks(this.global);

    // The app's timers never end by themselves, and would keep running during the next journeys.
    this.timers = new Set();
    for (const name of ['setTimeout', 'setInterval']) {
      this.global[name] = (...values) => {
        const timer = globalThis[name](...values);
        this.timers.add(timer);
        return timer;
      };
    }
  }

  async handleTestEvent({ name }) {
    // The preset has replaced `fetch` with one that sends no requests.
    if (name === 'setup') this.global.fetch = fetch;
    if (name !== 'run_finish') return;
    for (const timer of this.timers) clearTimeout(timer);
    this.global.setTimeout = this.global.setInterval = () => 0;
    await this.service.close();
    await untilNetworkRests();
  }
};
