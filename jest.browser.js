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

// The tests are over when a worker ends. To free its memory bit by bit takes longer than Jest waits.
if (process.send) process.once('exit', () => process.exit());

module.exports = class BrowserEnvironment extends TestEnvironment {
  async setup() {
    await super.setup();
    // A page does not hear why a request failed, and tests cut connections on purpose.
    const { virtualConsole } = this.dom;
    const [report] = virtualConsole.listeners('jsdomError');
    virtualConsole.removeAllListeners('jsdomError').on('jsdomError', (error) => {
      if (error.type !== 'XMLHttpRequest') report(error);
    });

    // jsdom lets the time limit of a failed request run on, and the process with it.
    const { prototype } = this.global.XMLHttpRequest;
    const { send } = prototype;
    prototype.send = function sendOnce(...body) {
      this.addEventListener('error', () => {
        this.timeout = 0;
      });
      return send.apply(this, body);
    };

    for (const name of missing) this.global[name] = globalThis[name];
    const { Blob, FileReader } = this.global;
    Blob.prototype.arrayBuffer = function arrayBuffer() {
      return new Promise((resolve) => {
        const reader = new FileReader();
        reader.onload = () => resolve(reader.result);
        reader.readAsArrayBuffer(this);
      });
    };
    // It draws nothing either, and says so each time it is asked.
    this.global.HTMLCanvasElement.prototype.getContext = () => null;
    // A light screen that never changes.
    const query = { matches: false, addEventListener() {}, removeEventListener() {} };
    this.global.matchMedia = () => query;
    // jsdom's own can only draw random bytes.
    Object.defineProperty(this.global, 'crypto', { value: globalThis.crypto });
  }
};
