import type { Article } from '../news/article';
import { formatLevel } from '../news/compose';
import { makeArticle } from '../news/makeArticle';
import { createRandom } from '../random';
import type { Archive } from './archive';
import type { Assessment, Price } from './createPrices';
import { describeLast } from './describePrice';
import { rationaleNotes } from './rationaleNotes';

const formatDay = (day: number) =>
  new Date(day).toLocaleDateString('en-GB', { day: 'numeric', month: 'long', timeZone: 'UTC' });

const evidence = [
  'No bids, offers or trades were reported in the assessment window. The price was assessed by its spread to the nearest traded grade, which was judged unchanged.',
  'The assessment took into account the most competitive bid at the close of the window and an offer that was withdrawn in its last minute.',
  'Two trades were reported in the assessment window. Both met the published standards for volume, timing and quality and were given full weight.',
  'Bids and offers left a wide range. The price was assessed in its middle, in line with the trend of the forward curve.',
];

const checks = [
  'Data from the past five sessions were used to test the value; none of them was excluded.',
  'One indication was excluded because it could not be repeated with a second source.',
  'The value was compared with related prices on other terms, and the differences lay within their usual range.',
];

/** The editors' reasons for the last price of a symbol. */
export function writeRationale(
  price: Price,
  history: readonly Assessment[],
  archive: Archive,
): Article | undefined {
  const last = history.at(-1);
  const values = describeLast(price, history);
  if (!last || !values) return undefined;

  const { symbol, name, market, region, commodity } = price;
  const random = createRandom(`rationale ${symbol} ${last.day}`);
  const change = Number(values.DeltaPrice);
  const amount = formatLevel(price, Math.abs(change));
  const move = change === 0 ? 'unchanged from' : `${change > 0 ? 'up' : 'down'} ${amount} from`;
  const lead = `${name} was assessed at ${formatLevel(price, last.value)} on ${formatDay(last.day)}, ${move} the previous assessment.`;

  const notes = [rationaleNotes[symbol] ?? []].flat();

  const story = { headline: `${name}: assessment rationale, ${formatDay(last.day)}`, lead };
  return makeArticle(
    {
      archive,
      seed: `rationale ${symbol} ${last.day}`,
      market,
      story,
      time: Date.parse(values.ModifiedDateTime),
      region,
      contentType: 'Rationale',
      paragraphs: [lead, ...notes, random.pick(evidence), random.pick(checks)],
    },
    { commodities: [commodity], geographies: [region], topic: commodity },
  );
}
