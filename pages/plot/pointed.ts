import type { ActiveElement, Chart } from 'chart.js';

type Pointed = { label: string | undefined; place: unknown; index: number };

/** The category, the time or the position of a point, by which it is known. */
function getKey({ data, options }: Chart, datasetIndex: number, index: number): unknown {
  const point = data.datasets[datasetIndex]?.data[index];
  if (!point || typeof point !== 'object' || Array.isArray(point)) return data.labels?.[index];
  return options.indexAxis === 'y' ? point.y : point.x;
}

/** The points whose tooltip is open. */
export const findPointed = (chart: Chart): Pointed[] =>
  chart.getActiveElements().map(({ datasetIndex, index }) => ({
    label: chart.data.datasets[datasetIndex]?.label,
    place: getKey(chart, datasetIndex, index),
    index,
  }));

/** Opens the tooltip of the same points in a chart that has been drawn anew. */
export function point(chart: Chart, pointed: readonly Pointed[]): void {
  const { datasets } = chart.data;
  const active = pointed.flatMap(({ label, place }): ActiveElement[] => {
    for (const [datasetIndex, dataset] of datasets.entries()) {
      if (dataset.label !== label) continue;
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
