const { TestEnvironment } = require('jest-environment-jsdom');

/** What every browser has and jsdom leaves out; Node's own serve. */
const missing = [
  'AbortController',
  'AbortSignal',
  'Headers',
  'Request',
  'Response',
  'TextDecoder',
  'TextEncoder',
  'fetch',
  'structuredClone',
];

module.exports = class BrowserEnvironment extends TestEnvironment {
  async setup() {
    await super.setup();
    for (const name of missing) this.global[name] = globalThis[name];
    // jsdom's own can only draw random bytes.
    Object.defineProperty(this.global, 'crypto', { value: globalThis.crypto });
  }
};
