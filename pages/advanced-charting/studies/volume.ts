import { AD, ADOSC, CMF, EMV, ForceIndex, KVO, MFI, PVO, PVT, VWAP, VWMA } from 'trading-signals';

import { type Bar, getMonthsStart } from '../bars';
import { BAND_HUES, field, ofBars, ofDays, run, type Study, sum } from './study';

const PROFILE_ROWS = 24;
const VALUE_AREA = 0.7;

/** The price at which most was traded between two bars, and the range around it that holds 70%. */
function getProfile(bars: readonly Bar[], first: number, last: number) {
  const chosen = bars.slice(first, last + 1);
  const prices = chosen.map(({ high, low, close }) => (high + low + close) / 3);
  const lowest = Math.min(...prices);
  const height = (Math.max(...prices) - lowest) / PROFILE_ROWS;
  const rowOf = (index: number) =>
    height ? Math.min(PROFILE_ROWS - 1, Math.floor(((prices[index] ?? 0) - lowest) / height)) : 0;
  const rows = Array.from({ length: PROFILE_ROWS }, (_, row) =>
    sum(chosen.map(({ volume }, index) => (rowOf(index) === row ? volume : 0))),
  );

  const peak = rows.indexOf(Math.max(...rows));
  let [bottom, top] = [peak, peak];
  while (sum(rows.slice(bottom, top + 1)) < VALUE_AREA * sum(rows)) {
    if ((rows[top + 1] ?? -1) >= (rows[bottom - 1] ?? -1)) top += 1;
    else bottom -= 1;
  }
  const level = (row: number) =>
    bars.map((_, index) => (index >= first && index <= last ? lowest + row * height : null));
  return {
    'value area high': level(top + 1),
    'point of control': level(peak + 0.5),
    'value area low': level(bottom),
  };
}

const getNetVolumes = (bars: readonly Bar[]) =>
  bars.map(
    ({ close, volume }, index) => Math.sign(close - (bars[index - 1]?.close ?? close)) * volume,
  );

const needs = { needs: 'volume' } as const;
const ofVolume = { ...needs, isVolume: true } as const;
const profile = { ...needs, isOverlay: true, hues: BAND_HUES } as const;
const columns = { ...ofVolume, marks: { value: 'histogram' } } as const;

export const volume = {
  volume: { ...columns, compute: ({ bars }) => ({ value: field(bars, 'volume') }) },
  'net volume': { ...columns, compute: ({ bars }) => ({ value: getNetVolumes(bars) }) },
  'on balance volume': {
    ...ofVolume,
    compute({ bars }) {
      let total = 0;
      return { value: getNetVolumes(bars).map((net) => (total += net)) };
    },
  },
  'accumulation/distribution': {
    ...ofVolume,
    compute: ({ bars }) => ({ value: run(new AD(), bars) }),
  },
  'price volume trend': { ...ofVolume, compute: ({ bars }) => ({ value: run(new PVT(), bars) }) },
  vwap: ofDays({
    ...needs,
    isOverlay: true,
    inputs: { months: 1 },
    compute({ bars }, months) {
      let start = Number.NaN;
      let average = new VWAP();
      const value = bars.map((bar) => {
        const own = getMonthsStart(bar.time, months);
        if (own !== start) [start, average] = [own, new VWAP()];
        return average.add(bar);
      });
      return { value };
    },
  }),
  vwma: ofBars(20, (length) => new VWMA(length), { ...needs, isOverlay: true }),
  'chaikin money flow': ofBars(20, (length) => new CMF(length), needs),
  'ease of movement': ofBars(14, (length) => new EMV(length, 10_000), needs),
  "elder's force index": ofBars(13, (length) => new ForceIndex(length), ofVolume),
  'money flow index': ofBars(14, (length) => new MFI(length), needs),
  'chaikin oscillator': {
    ...ofVolume,
    inputs: { fast: 3, slow: 10 },
    compute: ({ bars }, fastPeriod, slowPeriod) => ({
      value: run(new ADOSC({ fastPeriod, slowPeriod }), bars),
    }),
  },
  'klinger oscillator': {
    ...ofVolume,
    inputs: { fast: 34, slow: 55 },
    compute: ({ bars }, fast, slow) => ({ value: run(new KVO(fast, slow), bars) }),
  },
  'volume oscillator': {
    ...needs,
    inputs: { fast: 5, slow: 10 },
    compute: ({ bars }, fastPeriod, slowPeriod) => ({
      value: run(new PVO({ fastPeriod, slowPeriod }), field(bars, 'volume')),
    }),
  },
  'volume profile visible range': {
    ...profile,
    followsView: true,
    compute: ({ bars, visible }) => getProfile(bars, ...visible),
  },
  'volume profile fixed range': {
    ...profile,
    inputs: { bars: 120 },
    compute: ({ bars }, count) =>
      getProfile(bars, Math.max(0, bars.length - count), bars.length - 1),
  },
} satisfies Record<string, Study>;
