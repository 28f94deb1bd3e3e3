/** What a page's bridge tells the app. Only pages in a browser frame send the last three. */
export type BridgeMessage =
  | { kind: 'text' | 'link'; text: string }
  /** Whether something of the page lies over it, such as a dialog. */
  | { kind: 'covered' | 'uncovered'; text?: undefined }
  | { kind: 'loaded' | 'left' | 'escape'; text?: undefined };

/** What both bridges do with a function `tell`. Links are sent to the app, and only after a tap. */
const commonScript = `
  let isBegun = false;
  const bridge = {
    post: (text) => tell({ kind: 'text', text: String(text) }),
    cover: (isCovered) => tell({ kind: isCovered ? 'covered' : 'uncovered' }),
    call: (name, values) => {
      isBegun ||= name === 'init';
      // A page that still loads, or waits for its start, lacks functions. It is filled once it has
      // them.
      if (!(name in window)) {
        if (document.readyState === 'loading' || ('init' in window && !isBegun)) return;
      }
      window[name](...values.map((value) => (typeof value === 'string' ? JSON.parse(value) : value)));
    },
  };
  Object.defineProperty(window, 'appBridge', { value: bridge });
  addEventListener('click', (event) => {
    const link = event.composedPath().find((node) => node.matches?.('a[*|href], area[href]'));
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    if (!event.isTrusted) return;
    const place = link.href.baseVal ?? link.getAttribute('href');
    if (place.startsWith('#')) location.replace(location.href.split('#')[0] + place);
    else if (link.href) tell({ kind: 'link', text: link.href.baseVal ?? link.href });
  });`;

/**
 * The bridge of a page in a browser frame. It hands the app a port, which ends with this document:
 * whatever comes into the frame after it has none. The Escape key goes to the app too.
 */
export const frameScript = (appOrigin: string): string => `(() => {
  const { port1: port, port2 } = new MessageChannel();
  const tell = (message) => port.postMessage(message);
  parent.postMessage('port', ${JSON.stringify(appOrigin)}, [port2]);
  ${commonScript}
  port.onmessage = ({ data }) => bridge.call(data.name, data.values);
  addEventListener('load', () => tell({ kind: 'loaded' }));
  addEventListener('pagehide', ({ persisted }) => persisted || tell({ kind: 'left' }));
  addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented) tell({ kind: 'escape' });
  });
})();`;

/**
 * The bridge of a page in a phone's web view, which has no ports. A secret takes their place: the
 * page adds it to each message, and the app checks that the page knows it before each call.
 */
export const webViewScript = (secret: string): string => `(() => {
  const secret = ${JSON.stringify(secret)};
  const tell = (message) => ReactNativeWebView.postMessage(JSON.stringify({ ...message, secret }));
  ${commonScript}
  let bytes;
  let filled;
  Object.assign(bridge, {
    secret,
    held: [],
    startBytes(index, length) {
      bytes = bridge.held[index] = new Uint8Array(length);
      filled = 0;
    },
    addBytes(base64) {
      const piece = atob(base64);
      for (let index = 0; index < piece.length; index++) bytes[filled++] = piece.charCodeAt(index);
    },
    callWithHeld(name, texts) {
      const held = bridge.held.splice(0);
      bytes = undefined;
      bridge.call(name, texts.map((text, index) => text ?? held[index]));
    },
  });
})();`;
