/** After this time nothing waits for the page any more. */
const SAVE_TIME_LIMIT = 15_000;

const running = new Set<Promise<void>>();

/**
 * Call it when a chart's page begins to save its layout, and the returned function when it is done.
 */
export function beginLayoutSave() {
  let end = () => {};
  const save = new Promise<void>((resolve) => {
    const timer = setTimeout(() => end(), SAVE_TIME_LIMIT);
    end = () => {
      clearTimeout(timer);
      running.delete(save);
      resolve();
    };
  });
  running.add(save);
  return end;
}

/** Removing a page cancels its requests, so wait for this first. */
export const waitForLayoutSaves = () => Promise.all(running);
