const FOOT = 0.3048;
const MILE = 5280 * FOOT;

const units = new Map<string, [metres: number, sign: string]>([
  ['Inches', [FOOT / 12, 'in']],
  ['Feet', [FOOT, 'ft']],
  ['Yards', [3 * FOOT, 'yd']],
  ['Miles', [MILE, 'mi']],
  ['Nauticalmiles', [1852, 'nmi']],
  ['FeetUS', [1200 / 3937, 'ft (US)']],
  ['Meters', [1, 'm']],
  ['Kilometers', [1000, 'km']],
]);

/** "Metric" and "Imperial" choose the unit by the distance. */
export function formatDistance(metres: number, unit: string): string {
  const imperial = metres < MILE ? 'Feet' : 'Miles';
  const metric = metres < 1000 ? 'Meters' : 'Kilometers';
  const [size, sign] = units.get(unit) ?? units.get(unit === 'Imperial' ? imperial : metric)!;
  const value = metres / size;
  const maximumFractionDigits = value < 10 ? 2 : 1;
  return `${value.toLocaleString('en-US', { maximumFractionDigits })} ${sign}`;
}
