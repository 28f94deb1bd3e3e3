import {
  ATR,
  BollingerBands,
  CVI,
  DonchianChannels,
  KeltnerChannels,
  MassIndex,
  PercentB,
  RelativeVolatilityIndex,
  VolatilityStop,
} from 'trading-signals';

import { DAY } from '../bars';
import {
  BAND_HUES,
  bands,
  deviation,
  logReturns,
  map,
  mean,
  minus,
  ofBars,
  ofCloses,
  rolling,
  run,
  sma,
  split,
  type Study,
  type StudyInput,
  type Values,
  zip,
} from './study';

const TRADING_DAYS = 252;

/**
 * A deviation from bar to bar as percent a year, whether the bars are hours, days, working days,
 * weeks or months.
 */
function annualize({ bars }: StudyInput, values: Values) {
  const days = ((bars.at(-1)?.time ?? 0) - (bars[0]?.time ?? 0)) / DAY / (bars.length - 1);
  // A few days may be missing of a series that has weekends, too.
  const ofDays = days < 1.2 ? 365 : TRADING_DAYS;
  const barsInYear = days > 0.5 && days < 3 ? ofDays : Math.round(365.25 / days);
  return { value: map(values, (value) => 100 * value * Math.sqrt(barsInYear)) };
}

const ofReturns = (measure: (returns: number[]) => number): Study => ({
  inputs: { length: 10 },
  compute: (input, length) => annualize(input, rolling(logReturns(input.closes), length, measure)),
});

const getBollinger = (closes: Values, length: number, deviations: number) =>
  split(run(new BollingerBands(length, deviations), closes), 'upper', 'middle', 'lower');

const bollinger = { inputs: { length: 20, Deviations: 2 } };

const channel: Study = {
  isOverlay: true,
  hues: BAND_HUES,
  needs: 'range',
  inputs: { length: 20 },
  compute: ({ bars }, length) =>
    split(run(new DonchianChannels(length), bars), 'upper', 'middle', 'lower'),
};

export const volatility = {
  'bollinger bands': {
    ...bollinger,
    isOverlay: true,
    hues: BAND_HUES,
    compute: ({ closes }, length, deviations) => getBollinger(closes, length, deviations),
  },
  'bollinger bands %b': {
    ...bollinger,
    compute: ({ closes }, interval, deviationMultiplier) => ({
      value: run(new PercentB({ interval, deviationMultiplier }), closes),
    }),
  },
  'bollinger bands width': {
    ...bollinger,
    compute({ closes }, length, deviations) {
      const { upper, middle, lower } = getBollinger(closes, length, deviations);
      return {
        value: zip(minus(upper, lower), middle, (width, average) => (100 * width) / average),
      };
    },
  },
  'donchian channels': channel,
  'price channel': channel,
  'keltner channels': {
    ...channel,
    inputs: { length: 20, 'range length': 10, Factor: 2 },
    compute: ({ bars }, emaInterval, atrInterval, multiplier) =>
      split(
        run(new KeltnerChannels({ emaInterval, atrInterval, multiplier }), bars),
        'upper',
        'middle',
        'lower',
      ),
  },
  envelopes: {
    isOverlay: true,
    hues: BAND_HUES,
    inputs: { length: 20, Percent: 10 },
    compute({ closes }, length, share) {
      const middle = sma(closes, length);
      return bands(
        middle,
        map(middle, (value) => (value * share) / 100),
      );
    },
  },
  'average true range': ofBars(14, (length) => new ATR(length)),
  'chaikin volatility': ofBars(10, (length) => new CVI(length)),
  'mass index': ofBars(25, (length) => new MassIndex(length)),
  'relative volatility index': ofCloses(
    10,
    (stddevInterval) => new RelativeVolatilityIndex({ stddevInterval }),
  ),
  'standard deviation': {
    inputs: { length: 20 },
    compute: ({ closes }, length) => ({
      value: rolling(closes, length, (window) => deviation(window)),
    }),
  },
  'historical volatility': ofReturns((returns) => deviation(returns, 1)),
  'volatility close-to-close': ofReturns((returns) => deviation(returns, 1)),
  'volatility zero trend close-to-close': ofReturns((returns) =>
    Math.sqrt(mean(returns.map((one) => one ** 2))),
  ),
  'volatility o-h-l-c': {
    needs: 'range',
    inputs: { length: 10 },
    // The estimator of Garman and Klass.
    compute(input, length) {
      const variances = input.bars.map(
        ({ open, high, low, close }) =>
          0.5 * Math.log(high / low) ** 2 - (2 * Math.LN2 - 1) * Math.log(close / open) ** 2,
      );
      return annualize(
        input,
        rolling(variances, length, (window) => Math.sqrt(mean(window))),
      );
    },
  },
  'volatility index': {
    ...channel,
    inputs: { length: 10, Factor: 3 },
    marks: { stop: 'dots' },
    compute: ({ bars }, interval, multiplier) =>
      split(run(new VolatilityStop({ interval, multiplier }), bars), 'stop'),
  },
} satisfies Record<string, Study>;
