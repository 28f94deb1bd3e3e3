/**
 * Lets the screen draw and take presses before the work goes on. On a hidden page the work goes on
 * at once, because browsers delay the timers of such a page by a second or more.
 */
export const nextTask = () =>
  new Promise<void>((resolve) => {
    if (document.hidden) resolve();
    else setTimeout(resolve);
  });
