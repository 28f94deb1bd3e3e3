import type { IndicatorName } from '@/features/charts/indicators';

import type { SymbolInfo } from '../datafeed';
import type { StudySpec } from '../state';
import { averages } from './averages';
import { momentum } from './momentum';
import { spreads } from './spreads';
import type { Study, StudyInput, Values } from './study';
import { trend } from './trend';
import { volatility } from './volatility';
import { volume } from './volume';

export const studies: Record<IndicatorName, Study> = {
  ...averages,
  ...momentum,
  ...spreads,
  ...trend,
  ...volatility,
  ...volume,
};

const acronyms = /\b(ema|ma|macd|rsi|sar|smi|trix|vwap|vwma|o-h-l-c)\b|%\w/g;

export const getStudyTitle = (name: IndicatorName) =>
  name
    .replace('aroonv', 'aroon')
    .replace(acronyms, (word) => word.toUpperCase())
    .replace(/(^|[ /])(?!of |with )\w/g, (start) => start.toUpperCase());

const LONGEST = 2000;

const takesFractions = (name: string) => /^[A-Z]/.test(name);

/** The number that a text means. Where only whole ones are taken, "1,000" is a thousand. */
export const readInput = (name: string, text: string) =>
  Number(
    takesFractions(name)
      ? text.replace(',', '.')
      : text.replace(/^([1-9]\d{0,2})[.,](?=\d{3}$)/, '$1'),
  );

export const isValidInput = (name: string, value: number | undefined): value is number =>
  value !== undefined &&
  value > 0 &&
  value <= LONGEST &&
  (takesFractions(name) || Number.isInteger(value));

/** The inputs as set, with the default for those that are missing or invalid. */
export const getInputs = ({ name, inputs }: Pick<StudySpec, 'name' | 'inputs'>) =>
  Object.entries(studies[name].inputs ?? {}).map(([input, usual], index) => {
    const value = inputs[index];
    return isValidInput(input, value) ? value : usual;
  });

/** How many colours the lines of a study take, from its own on. */
export function countHues(name: IndicatorName) {
  const { hues, compute } = studies[name];
  // The names of the lines are known without any bars.
  const lines = Object.keys(
    compute(
      { bars: [], days: [], closes: [], others: [], visible: [0, 0] },
      ...getInputs({ name, inputs: [] }),
    ),
  );
  return 1 + Math.max(...(hues ?? lines.keys()));
}

/** What the chart lacks for this study, if anything. */
export function findLack(name: IndicatorName, anchor: SymbolInfo | undefined, compared: number) {
  const { needs, others = 0 } = studies[name];
  if (needs === 'volume' && !anchor?.hasVolume) return 'needsVolume';
  if (needs === 'range' && !anchor?.hasRange) return 'needsRange';
  return compared < others ? 'needsSeries' : undefined;
}

/** The lines of a study; none if its inputs contradict each other. */
export function computeStudy(
  spec: Pick<StudySpec, 'name' | 'inputs'>,
  input: StudyInput,
): [line: string, values: Values][] {
  try {
    return Object.entries(studies[spec.name].compute(input, ...getInputs(spec))).map(
      ([line, values]) => [line, values.map((value) => (Number.isFinite(value) ? value : null))],
    );
  } catch {
    return [];
  }
}
