import { createPricer, listTradedMonths } from './contracts';
import { createPrices } from './createPrices';
import { describePrice } from './describePrice';
import { createPriceDesk } from './priceDesk';

const desk = createPriceDesk(createPrices(1, Date.UTC(2025, 2, 12)));

/** From April 2025 on. */
function getCurve(name: string) {
  const price = desk.prices.find((one) => one.isBenchmark && one.name.includes(name));
  const last = price?.history.at(-1);
  if (!price || !last) throw new Error(`${name} is not assessed`);
  return listTradedMonths(last.day).map((month) => createPricer(price)(last, month));
}

test.each([
  ['Dated Brent', 'backwardation', -1],
  ['Copper', 'contango', 1],
])('%s is in %s', (name, _shape, direction) => {
  const [front = 0, ...later] = getCurve(name);
  expect(Math.sign((later.at(-1) ?? 0) - front)).toBe(direction);
});

test.each(['TTF', 'Henry Hub', 'JKM'])('%s is dearer in each winter than around it', (name) => {
  const curve = getCurve(name);
  for (const january of [9, 21])
    expect(curve[january]).toBeGreaterThan(
      Math.max(curve[january - 6] ?? 0, curve[january + 6] ?? 0),
    );
});

test('a negative power price has a curve that returns to normal', () => {
  const price = desk.prices.find(({ name }) => name === 'German baseload day-ahead');
  if (!price) throw new Error('Power is not priced');
  const day = Date.UTC(2025, 2, 11);
  const curve = listTradedMonths(day).map((month) =>
    createPricer(price)({ day, value: -42.5 }, month),
  );
  expect(curve[0]).toBeLessThan(0);
  expect(curve.slice(12).filter((value) => !(value > 20 && value < price.level))).toEqual([]);
});

test('a contract ends on its curve, or with the month before its delivery', () => {
  expect(desk.find('PCA123J25')?.history.at(-1)?.value).toBe(getCurve('Dated Brent')[0]);
  expect(desk.find('PCA123F25')?.history.at(-1)?.day).toBe(Date.UTC(2024, 11, 31));
  expect(desk.find('PCA123F40')).toBeUndefined();
});

test.each(['PCA123', 'PCA123J25'])(
  'the range of %s only widens in a day, and the correction of an earlier one leaves it',
  (code) => {
    const own = createPriceDesk(createPrices(1, Date.UTC(2025, 2, 12)));
    const describe = () => {
      const price = own.find(code);
      return price && describePrice(price, own.getHistory(price));
    };
    const noon = Date.UTC(2025, 2, 12, 12);
    const first = own.find('PCA123')?.history.at(-1)?.value ?? 0;
    const ranges = [0, 1.5, -2, 0.2, 3, -0.4].map((move) => {
      own.assess('PCA123', first + move, noon);
      const { Price, High, Low } = describe() ?? {};
      expect(Number(Low)).toBeLessThanOrEqual(Number(Price));
      expect(Number(High)).toBeGreaterThanOrEqual(Number(Price));
      return { high: Number(High), low: Number(Low) };
    });
    const highs = ranges.map(({ high }) => high);
    const lows = ranges.map(({ low }) => low);
    expect(highs).toEqual(highs.toSorted((one, other) => one - other));
    expect(lows).toEqual(lows.toSorted((one, other) => other - one));

    const last = describe();
    own.assess('PCA123', 12, Date.UTC(2025, 2, 6));
    expect(describe()).toEqual(last);
  },
);
