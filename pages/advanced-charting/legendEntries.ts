import { isCalculatedKey } from '@/features/charts/calculationKinds';

import { getColor } from '../charting/getColor';
import type { LegendEntry } from '../charting/legend';
import { formatDay, formatDayOfYear, texts } from '../charting/page';
import { writeFigure } from '../charting/writeFigure';
import { type Bar, DAY, getCloseTime } from './bars';
import { type Days, findIndexOn, isSparse } from './days';
import { getLineColor, getStudyDecimals } from './plots';
import {
  describeChanges,
  describeInputs,
  findStudyIndex,
  getDayAt,
  getShortName,
  getUnit,
  listUnlikeUnits,
  placeStudies,
  type Scene,
  type SceneSeries,
} from './scene';
import type { StudySpec } from './state';
import { getStudyTitle, studies } from './studies/studies';

export type LegendPresses = {
  onSeries: (series: SceneSeries) => void;
  onStudy: (spec: StudySpec) => void;
};

/** Why a series has no line. */
function describeLack({ spec, symbol, bars, problem }: SceneSeries) {
  if (problem === 'failed') return texts.loadFailed;
  if (problem && isCalculatedKey(spec.key)) return texts.calculationDeleted;
  return problem || (symbol && bars.length === 0) ? texts.noData : undefined;
}

/** A day that is further away needs its year. */
const HALF_YEAR = 183 * DAY;

const getDayNumber = (time: number) => Math.floor(time / DAY);

/**
 * A value of an earlier day than the heading names says so; between it and one of that day there is
 * no difference to be read. That of a week or a month holds until the next.
 */
function writeOwnDay(
  days: readonly Bar[],
  value: Days[number] | undefined,
  heading: number | undefined,
) {
  if (!value || heading === undefined || isSparse(days)) return undefined;
  const own = getCloseTime(value);
  if (getDayNumber(own) >= getDayNumber(heading)) return undefined;
  return (heading - own < HALF_YEAR ? formatDayOfYear : formatDay)(own);
}

/**
 * Whether nobody could guess the currency and unit of a series: they were chosen, or are not those of
 * the first one, beside which it stands.
 */
const hasOwnUnit = ({ spec, symbol }: SceneSeries, anchor: SceneSeries | undefined) =>
  Boolean(spec.currency ?? spec.uom) ||
  isCalculatedKey(spec.key) ||
  getUnit(symbol) !== getUnit(anchor?.symbol);

export function createLegendEntries(
  scene: Scene,
  palette: readonly string[],
  { getDay, onSeries, onStudy }: LegendPresses & { getDay: () => number | undefined },
): LegendEntry[] {
  const [anchor] = scene.series;
  const panes = placeStudies(scene);
  const getHeading = (time: number | undefined) =>
    time === undefined ? undefined : getDayAt(scene.series, time);
  return [
    ...scene.series.map((series): LegendEntry => {
      const { spec, symbol, days, bars } = series;
      const lack = describeLack(series);
      const unit = getUnit(symbol);
      const changes = describeChanges(spec);
      const isNoted = Boolean(changes) || hasOwnUnit(series, anchor);
      return {
        id: `series ${spec.key}`,
        label: symbol?.description || getShortName(spec, symbol),
        unit: lack || isNoted ? undefined : unit,
        note: lack ?? (isNoted ? `${unit} ${changes}`.trim() : undefined),
        color: getColor(palette, spec.hue),
        isHidden: spec.isHidden,
        read(time = getDay()) {
          if (spec.isHidden || bars.length === 0) return [];
          const bar = bars[findIndexOn(bars, time)];
          if (!bar) return [{ text: '–' }];
          const text = writeFigure(bar.close, symbol?.decimals);
          return [{ text, day: writeOwnDay(days, bar, getHeading(time)) }];
        },
        onPress: () => onSeries(series),
      };
    }),
    ...scene.studies.map(({ spec, days, lines, lack }, order): LegendEntry => ({
      id: `study ${order} ${spec.name}`,
      label: getStudyTitle(spec.name) + describeInputs(spec, scene.series),
      note: lack ? texts[lack] : listUnlikeUnits(spec, scene.series).join(' ≠ '),
      color: getLineColor(palette, spec, 0),
      isHidden: spec.isHidden,
      pane: panes[order],
      read(time = getDay()) {
        const index = findStudyIndex({ spec, days }, scene.series, time);
        const { isOverlay, isVolume } = studies[spec.name];
        const usual = isVolume ? 0 : getStudyDecimals(lines, anchor?.symbol);
        const decimals = isOverlay ? Math.max(2, anchor?.symbol?.decimals ?? 0) : usual;
        const ownDay = writeOwnDay(anchor?.days ?? [], days[index], getHeading(time));
        return lines.map(([, values], place) => {
          const value = values[index] ?? null;
          return {
            text: value === null ? '–' : writeFigure(value, decimals),
            day: value !== null && place === lines.length - 1 ? ownDay : undefined,
            color: lines.length > 1 ? getLineColor(palette, spec, place) : undefined,
          };
        });
      },
      onPress: () => onStudy(spec),
    })),
  ];
}
