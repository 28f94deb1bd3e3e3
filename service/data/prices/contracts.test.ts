import { createPricer, listTradedMonths } from './contracts';
import { createPrices } from './createPrices';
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
