/**
 * Lets the screen draw and take presses before the work goes on. Nobody waits for a hidden page,
 * whose browser holds every timer back for a second or longer.
 */
export const nextTask = () =>
  new Promise<void>((resolve) => {
    if (document.hidden) resolve();
    else setTimeout(resolve);
  });
