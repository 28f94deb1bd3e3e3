/** Tells the browser's listeners that there is no network, until `end` is called. */
export function loseNetwork() {
  const state = jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  window.dispatchEvent(new Event('offline'));
  return {
    end() {
      state.mockRestore();
      window.dispatchEvent(new Event('online'));
    },
  };
}
