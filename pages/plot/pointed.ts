import type { ActiveElement, Chart } from 'chart.js';

type Pointed = { key: string | undefined; place: unknown; index: number };

/** The category, the time or the position of a point, by which it is known. */
function getKey({ data, options }: Chart, datasetIndex: number, index: number): unknown {
  const point = data.datasets[datasetIndex]?.data[index];
  if (!point || typeof point !== 'object' || Array.isArray(point)) return data.labels?.[index];
  return options.indexAxis === 'y' ? point.y : point.x;
}

/** The points whose tooltip is open. `keys` are those of the series. */
export const findPointed = (chart: Chart, keys: readonly string[]): Pointed[] =>
  chart.getActiveElements().map(({ datasetIndex, index }) => ({
    key: keys[datasetIndex],
    place: getKey(chart, datasetIndex, index),
    index,
  }));

/** Opens the tooltip of the same points in a chart that has been drawn anew. */
export function point(chart: Chart, pointed: readonly Pointed[], keys: readonly string[]): void {
  const { datasets } = chart.data;
  const active = pointed.flatMap(({ key, place }): ActiveElement[] => {
    for (const [datasetIndex, dataset] of datasets.entries()) {
      if (keys[datasetIndex] !== key) continue;
      const index = dataset.data.findIndex(
        (_, other) => getKey(chart, datasetIndex, other) === place,
      );
      const element = chart.getDatasetMeta(datasetIndex).data[index];
      if (element) return [{ datasetIndex, index, element }];
    }
    return [];
  });
  if (active.length === 0) return;
  chart.setActiveElements(active);
  chart.tooltip?.setActiveElements(active, { x: 0, y: 0 });
  chart.render();
}
