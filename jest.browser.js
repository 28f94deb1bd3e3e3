const { TestEnvironment } = require('jest-environment-jsdom');

/** What all browsers have and jsdom lacks, taken from Node. */
const missing = [
  'AbortController',
  'AbortSignal',
  'Headers',
  'Request',
  'Response',
  'TextDecoder',
  'TextEncoder',
  'TransformStream',
  'fetch',
  'structuredClone',
];

// The tests are over when a worker ends. To free its memory bit by bit takes longer than Jest waits.
if (process.send) process.once('exit', () => process.exit());

module.exports = class BrowserEnvironment extends TestEnvironment {
  async setup() {
    await super.setup();
    // jsdom logs the reason of each failed request, and some tests cut connections on purpose.
    const { virtualConsole } = this.dom;
    const [report] = virtualConsole.listeners('jsdomError');
    virtualConsole.removeAllListeners('jsdomError').on('jsdomError', (error) => {
      if (error.type !== 'XMLHttpRequest') report(error);
    });

    // jsdom does not stop the timer of a failed request, which keeps the process running.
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
    // jsdom cannot draw on a canvas, and would log that each time.
    this.global.HTMLCanvasElement.prototype.getContext = () => null;
    // A media query for a light colour scheme, which never changes.
    const query = { matches: false, addEventListener() {}, removeEventListener() {} };
    this.global.matchMedia = () => query;
    // jsdom's own `crypto` can only create random values.
    Object.defineProperty(this.global, 'crypto', { value: globalThis.crypto });
  }
};
