import { getColor } from '../charting/getColor';
import type { LegendEntry } from '../charting/legend';
import { texts } from '../charting/page';
import { findIndexAt } from './bars';
import { getLineColor, STUDY_DECIMALS } from './plots';
import { describeChanges, describeInputs, getUnit, type Scene, type SceneSeries } from './scene';
import type { StudySpec } from './state';
import { getStudyTitle, studies } from './studies/studies';

export type LegendPresses = {
  onSeries: (series: SceneSeries) => void;
  onStudy: (spec: StudySpec) => void;
};

/** As many values as fit on a phone. */
const MOST_VALUES = 3;

function describe({ spec, symbol, bars, problem }: SceneSeries) {
  if (problem === 'failed') return texts.loadFailed;
  if (problem || (symbol && bars.length === 0)) return texts.noData;
  return `${getUnit(symbol)} ${describeChanges(spec)}`.trim();
}

/**
 * Warns that a difference between prices in different units means nothing until they are converted.
 */
function describeUnlikeUnits({ name }: StudySpec, series: readonly SceneSeries[]) {
  const { subtractsFrom, others = 0 } = studies[name];
  if (subtractsFrom === undefined) return undefined;
  const operands = series.slice(subtractsFrom, others + 1).filter(({ symbol }) => symbol);
  const units = [...new Set(operands.map(({ symbol }) => getUnit(symbol)))];
  return units.length > 1 ? units.join(' ≠ ') : undefined;
}

export function createLegendEntries(
  scene: Scene,
  palette: readonly string[],
  { onSeries, onStudy }: LegendPresses,
): LegendEntry[] {
  const [anchor] = scene.series;
  return [
    ...scene.series.map((series): LegendEntry => {
      const { spec, symbol, bars } = series;
      return {
        label: symbol?.description || spec.key,
        note: describe(series),
        color: getColor(palette, spec.hue),
        isHidden: spec.isHidden,
        read(time) {
          const bar = bars[findIndexAt(bars, time)];
          return bar && !spec.isHidden ? [{ text: bar.close.toFixed(symbol?.decimals) }] : [];
        },
        onPress: () => onSeries(series),
      };
    }),
    ...scene.studies.map(({ spec, lines, lack }): LegendEntry => ({
      label: getStudyTitle(spec.name) + describeInputs(spec),
      note: lack ? texts[lack] : describeUnlikeUnits(spec, scene.series),
      color: getLineColor(palette, spec, 0),
      isHidden: spec.isHidden,
      read(time) {
        const index = findIndexAt(anchor?.bars ?? [], time);
        const { isOverlay } = studies[spec.name];
        const decimals = isOverlay ? Math.max(2, anchor?.symbol?.decimals ?? 0) : STUDY_DECIMALS;
        return lines.slice(0, MOST_VALUES).map(([, values], place) => ({
          text: values[index]?.toFixed(spec.name.endsWith('volume') ? 0 : decimals) ?? '–',
          color: lines.length > 1 && !isOverlay ? getLineColor(palette, spec, place) : undefined,
        }));
      },
      onPress: () => onStudy(spec),
    })),
  ];
}
