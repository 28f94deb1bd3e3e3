/** jsdom has no layout. This gives the page of a grid the width of a tablet, which a test may change. */
export const gridPage = { width: 1100 };

Object.defineProperties(HTMLElement.prototype, {
  clientWidth: { get: () => gridPage.width },
  clientHeight: { get: () => 600 },
});
globalThis.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
