import { createArchive } from './archive';
import { createPrices } from './createPrices';
import { createPriceDesk } from './priceDesk';

/** In March 2025; the 12th is a Wednesday. */
const at = (day: number, hour: number) => Date.UTC(2025, 2, day, hour);

test('new reports have the latest prices, and older ones keep theirs', () => {
  const desk = createPriceDesk(createPrices(1, at(12, 20)));
  const archive = createArchive(desk);
  const quote = (time: number) =>
    archive
      .listAssessments('PCA123', time, 2)
      .map(({ day, value }) => [new Date(day).getUTCDate(), value]);
  const [before = [], last = []] = quote(at(12, 20));

  desk.assess('PCA123', 81, at(12, 22));
  desk.assess('PCA123', 82, at(13, 9));
  desk.assess('PCA123', 83, at(13, 15));
  desk.assess('PCA123', 84, at(13, 19));

  expect([at(12, 21), at(12, 23), at(13, 10), at(13, 18), at(14, 8)].map(quote)).toEqual([
    [before, last],
    [before, [12, 81]],
    [before, [12, 81]],
    [
      [12, 81],
      [13, 83],
    ],
    [
      [12, 81],
      [13, 84],
    ],
  ]);
});
