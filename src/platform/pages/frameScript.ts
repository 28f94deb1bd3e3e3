/** What a page in a frame tells the app that shows it. */
export type FrameMessage = { text: string } | { link: string } | { escape: true };

/** A call of one of the page's functions, each value as JSON text. */
export type FrameCall = {
  call: string;
  values: (string | undefined)[];
};

/**
 * Gives a page in a browser frame what a phone's web view has: a way to post, functions that the
 * app can call, links that go to the app. The Escape key, the browser's back button, goes there too.
 */
export const frameScript = (appOrigin: string): string => `(() => {
  const tell = (message) => parent.postMessage(message, ${JSON.stringify(appOrigin)});
  window.ReactNativeWebView = { postMessage: (text) => tell({ text: String(text) }) };
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || !data || !data.call) return;
    window[data.call](...data.values.map((text) => (text === undefined ? text : JSON.parse(text))));
  });
  addEventListener('click', (event) => {
    const link = event.defaultPrevented ? null : event.target.closest('a[href]');
    if (!link) return;
    event.preventDefault();
    const place = link.getAttribute('href');
    if (place.startsWith('#')) location.replace('about:srcdoc' + place);
    else tell({ link: link.href });
  });
  addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented) tell({ escape: true });
  });
})();`;
