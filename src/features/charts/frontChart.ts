/** The charts that have been on the screen, the latest last. */
let charts: readonly string[] = [];
const listeners = new Set<() => void>();

export function placeChart(id: string, isOnTop: boolean) {
  charts = [...charts.filter((other) => other !== id), ...(isOnTop ? [id] : [])];
  for (const listener of listeners) listener();
}

export function subscribeFrontChart(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The chart for which the commands of headers, menus and sheets are. */
export const getFrontChart = () => charts.at(-1);
