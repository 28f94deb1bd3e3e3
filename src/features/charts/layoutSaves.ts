/** A page that has not answered by then holds nothing up any more. */
const SAVE_TIME_LIMIT = 15_000;

const running = new Set<Promise<void>>();

/** Notes that a chart's page is saving its layout. Gives the function to call when it has ended. */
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

/** A page that is removed takes its running requests along. */
export const waitForLayoutSaves = () => Promise.all(running);
