import type { ExportRow } from '@/features/charts/types';

import { toKey } from '../charting/exports';
import { writeFigure } from '../charting/writeFigure';
import { DAY, getCloseTime } from './bars';
import { getStudyDecimals, STUDY_DECIMALS } from './plots';
import {
  describeChanges,
  describeInputs,
  getUnit,
  listUnlikeUnits,
  type Scene,
  type SceneSeries,
} from './scene';
import type { StudySpec } from './state';

/**
 * Removes the meaningless digits that sums and conversions leave. Of a very low price, the grid shows as
 * many as are written here.
 */
function writeStudy(value: number | null | undefined, decimals: number) {
  if (typeof value !== 'number') return null;
  return decimals > STUDY_DECIMALS ? writeFigure(value, decimals) : Number(value.toFixed(6));
}

function getPriceColumns({ spec, symbol, bars }: SceneSeries) {
  const description = [symbol?.description, getUnit(symbol), describeChanges(spec)]
    .filter(Boolean)
    .join(' ');
  const parts = symbol?.hasRange ? (['close', 'high', 'low'] as const) : (['close'] as const);
  return parts.map((part) => ({
    key: toKey(spec.key, description, part),
    values: new Map(
      bars.map((bar) => [getCloseTime(bar), writeFigure(bar[part], symbol?.decimals)]),
    ),
  }));
}

function describeStudy(spec: StudySpec, series: readonly SceneSeries[]) {
  // The grid identifies a study by its name.
  const title = spec.name.replace(/(^| )\w/g, (start) => start.toUpperCase());
  // Spreadsheets write "not equal" so, and may misread other signs.
  const units = listUnlikeUnits(spec, series).join(' <> ');
  return `${title}${describeInputs(spec, series)} ${units}`.trim();
}

/** The day, and the hour if the rows are hours. */
const createTimeWriter = (times: readonly number[]) => {
  const length = times.some((time) => time % DAY !== 0) ? 16 : 10;
  return (time: number) => new Date(time * 1000).toISOString().slice(0, length).replace('T', ' ');
};

/** The drawn values as a table with a row per day. Every row has every key. */
export function createRows({ series, studies }: Scene): ExportRow[] {
  const [anchor] = series;
  const shown = series.filter(({ spec, bars }) => !spec.isHidden && bars.length > 0);
  const columns = [
    ...shown.flatMap(getPriceColumns),
    ...studies.flatMap(({ spec, days, lines }) => {
      const decimals = getStudyDecimals(lines, anchor?.symbol);
      return lines.map(([line, values]) => ({
        key: toKey(anchor?.spec.key ?? '', describeStudy(spec, series), line),
        values: new Map(
          days.map((day, index) => [getCloseTime(day), writeStudy(values[index], decimals)]),
        ),
      }));
    }),
  ];
  const times = [...new Set(columns.flatMap(({ values }) => [...values.keys()]))].sort(
    (one, other) => one - other,
  );
  const writeTime = createTimeWriter(times);
  return times.map((time) => ({
    Timestamp: writeTime(time),
    ...Object.fromEntries(columns.map(({ key, values }) => [key, values.get(time) ?? null])),
  }));
}
