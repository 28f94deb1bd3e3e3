import { type IndicatorName, INDICATORS } from '@/features/charts/indicators';
import { boolean, list, number, oneOf, orElse, record, required, text } from '@/utils/shape';

import { count, matching } from '../charting/shapes';

/** "1H" is by the hour where all series have hours, and by the day elsewhere. */
export const RESOLUTIONS = ['1H', '1D', '1W', '1M'] as const;
export const STYLES = ['line', 'area', 'step', 'candles'] as const;

export type Resolution = (typeof RESOLUTIONS)[number];

export const priceSource = oneOf(['close', 'high', 'low', 'hl2']);

/** One series of the chart, as the user has set it up. */
export type SeriesSpec = {
  key: string;
  /** What a calculation was called when it was saved, as its key says nothing once it is deleted. */
  name?: string;
  /** Its index among the theme's colours. */
  hue: number;
  isHidden?: boolean;
  source?: 'close' | 'high' | 'low' | 'hl2';
  /** Each day shows the value of this many assessments earlier. */
  shiftBy?: number;
  currency?: string;
  uom?: string;
  /** Set if the page calculates the series from others. */
  calculation?: { symbols: string[]; aggregate: string };
};

export type StudySpec = {
  /** By this, the changes that two devices have made can be joined. */
  id: string;
  name: IndicatorName;
  inputs: number[];
  hue: number;
  isHidden?: boolean;
};

/**
 * The state that a layout saves. The first series is the anchor, from which the studies are
 * calculated.
 */
export type ChartState = {
  series: SeriesSpec[];
  studies: StudySpec[];
  resolution: Resolution;
  style: (typeof STYLES)[number];
  scale: 'normal' | 'log' | 'percent';
};

export const emptyState: ChartState = {
  series: [],
  studies: [],
  resolution: '1H',
  style: 'line',
  scale: 'normal',
};

const stateShape = record<ChartState>({
  series: required(
    list(
      record<SeriesSpec>({
        key: required(matching(/./)),
        name: text,
        hue: orElse(count, 0),
        isHidden: boolean,
        source: priceSource,
        shiftBy: count,
        currency: text,
        uom: text,
        calculation: record<NonNullable<SeriesSpec['calculation']>>({
          symbols: list(text),
          aggregate: required(text),
        }),
      }),
    ),
  ),
  studies: list(
    record<StudySpec>({
      id: orElse(text, ''),
      name: required(oneOf(INDICATORS)),
      inputs: list(number),
      hue: orElse(count, 0),
      isHidden: boolean,
    }),
  ),
  resolution: orElse(oneOf(RESOLUTIONS), '1D'),
  style: orElse(oneOf(STYLES), 'line'),
  scale: orElse(oneOf(['normal', 'log', 'percent']), 'normal'),
});

/** Older layouts have studies without ids. Each device gives them the same ones. */
const withIds = (studies: readonly StudySpec[]) =>
  studies.map((study, index) => {
    const twins = studies.slice(0, index).filter(({ name }) => name === study.name);
    return study.id ? study : { ...study, id: `${study.name} ${twins.length}` };
  });

/** Reads the state of a layout or a file; undefined if there is none. */
export function readState(value: unknown): ChartState | undefined {
  const state = stateShape.read(value);
  if (!state?.series.length) return undefined;
  return {
    ...state,
    series: state.series.filter(
      ({ key }, index, all) => all.findIndex((one) => one.key === key) === index,
    ),
    studies: withIds(state.studies),
  };
}
