import { numbered, type Point } from '../timeSeries';

/** Megawatts on an average day, and the share that winter adds. */
const countries: Record<string, [level: number, season: number]> = {
  Germany: [53_000, 0.09],
  France: [49_500, 0.24],
  Italy: [35_500, -0.04],
  'United Kingdom': [31_500, 0.16],
  Spain: [28_000, 0.03],
  Netherlands: [12_800, 0.08],
};

const loads = ['baseload', 'off_peak', 'peak'] as const;
type Load = (typeof loads)[number];

/** Demand over a day: low at night, with peaks in the morning and the evening; less at weekends. */
function shapeDay({ time, value }: Point, load: Load) {
  const date = new Date(time);
  const hour = date.getUTCHours();
  const isWeekend = date.getUTCDay() % 6 === 0;
  const isPeak = !isWeekend && hour >= 7 && hour < 19;
  if ((load === 'peak' && !isPeak) || (load === 'off_peak' && isPeak)) return undefined;
  const top = (at: number, width: number) => Math.exp(-(((hour - at) / width) ** 2));
  return value * (0.84 + 0.3 * top(10, 4) + 0.26 * top(18, 3)) * (isWeekend ? 0.88 : 1.03);
}

/** Each load has a code of its own, by which a chart can ask for it. */
export const electricityDemand = numbered(
  'LOAD',
  loads.flatMap((load) =>
    Object.entries(countries).map(([countryName, [level, season]]) => ({
      name: `${countryName} power demand`,
      fullName: `${countryName} power demand, ${load.replace('_', '-')}`,
      dataType: 'Electricity Demand',
      provider: 'Electricity Demand Forecast',
      sector: ['European Power'],
      geography: [countryName],
      uom: 'MW',
      step: 'Hourly' as const,
      span: [-7 * 24, 14 * 24] as const,
      decimals: 0,
      level,
      season,
      market: `${countryName} power`,
      facets: { countryName, load },
      details: { flowName: 'Demand', productName: 'Electricity' },
      offers: { frequency: ['Hourly', 'Daily'] },
      adjust: (point: Point) => shapeDay(point, load),
    })),
  ),
);
