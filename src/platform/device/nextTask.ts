/** Lets the screen draw and take presses before the work goes on. */
export const nextTask = () => new Promise<void>((resolve) => setTimeout(resolve));
