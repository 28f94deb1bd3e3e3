import type { AnswerPart } from '../../../pages/chat/wire';
import type { Library } from '../../library';
import type { Market } from '../markets/market';
import type { Article } from '../news/article';
import { formatAmount } from '../phrases';
import type { Assessment, Price } from '../prices/createPrices';
import { toSearchText } from '../search/query';
import { toInstant } from '../toInstant';

const CHART_DAYS = 90;

const smallWords = new Set(
  `a about an and any are as at be been by can could did do does for from give going happened
  happening has have how i in is it its latest me my new news now of on or please recent say says
  show tell than that the there this to today was week were what when where which who why will with
  would you`.split(/\s+/),
);
const priceWords = new Set(
  'price prices cost costs worth chart trading assessed level much'.split(' '),
);

const toWords = (text: string) => toSearchText(text).trim().split(' ');
const toLead = ({ item }: Article) => toSearchText(`${item.Headline} ${item.LeadText}`);
const toDay = (time: number) => toInstant(time).slice(0, 10);

/** A word is found by its stem, so that "exports" finds "export". */
const countHits = (text: string, words: string[]) =>
  words.filter((word) => text.includes(` ${word.replace(/(?<=...)s$/, '')}`)).length;

/** The items that contain most of the words, and at least more than half; ties keep their order. */
function findBest<Item>(items: readonly Item[], words: string[], getText: (item: Item) => string) {
  return items
    .map((item) => ({ item, hits: countHits(getText(item), words) }))
    .filter(({ hits }) => hits > words.length / 2)
    .sort((a, b) => b.hits - a.hits)
    .map(({ item }) => item);
}

function describePrice({ name, symbol, unit, decimals }: Price, history: readonly Assessment[]) {
  const [before, last] = history.slice(-2);
  const write = (value: number) => formatAmount(value, decimals);
  const change = last.value - before.value;
  const move =
    change === 0 ? 'unchanged' : `${change > 0 ? 'up' : 'down'} ${write(Math.abs(change))}`;
  const values = history.map(({ value }) => value);
  return (
    `${name} (${symbol}) was assessed at ${write(last.value)} ${unit} on ${toDay(last.day)}, ` +
    `${move} from the assessment before. Over its last ${values.length} assessments it has ranged ` +
    `from ${write(Math.min(...values))} to ${write(Math.max(...values))} ${unit}.`
  );
}

/** What the library knows about a question on these markets, in the order of the answer. */
export function composeAnswer(
  { newsroom, priceDesk, reports }: Library,
  markets: readonly Market[],
  question: string,
  methodologyLink: string,
): AnswerPart[] {
  const asked = toWords(question).filter((word) => word.length > 1 && !smallWords.has(word));
  const words = asked.filter((word) => !priceWords.has(word));
  const isOurs = (market: Market) => markets.includes(market);

  // If several prices match, the benchmark with the shortest name is meant.
  const prices = priceDesk.prices
    .filter(({ market, historyCode }) => isOurs(market) && historyCode === 'OK')
    .sort((a, b) => +b.isBenchmark - +a.isBenchmark || a.name.length - b.name.length);
  const price =
    asked.length > words.length
      ? findBest(prices, words, ({ name, symbol }) => toSearchText(`${name} ${symbol}`)).at(0)
      : undefined;
  const history = price ? priceDesk.getHistory(price).slice(-CHART_DAYS) : [];

  const ours = newsroom.articles.filter(
    ({ market, item }) => isOurs(market) && item.Properties.Language === 'English',
  );
  const articles = [...findBest(ours, words, toLead), ...findBest(ours, words, ({ text }) => text)]
    // A story may come several times with new figures: only its newest article counts.
    .filter(({ topic }, place, all) => all.findIndex((other) => other.topic === topic) === place)
    .slice(0, price ? 1 : 2);
  const issues = reports.filter(
    ({ publication, isArchived }) => isOurs(publication.market) && !isArchived,
  );
  const report = findBest(issues, words, ({ text }) => text).at(0) ?? (price && issues.at(0));

  const sources = [
    ...articles.map(({ item }) => ({ title: item.Headline, Id: item.Id, says: item.LeadText })),
    ...(report ? [report.item] : []).map(({ Id, ReportName, CoverDate, Summary }) => ({
      title: ReportName,
      Id,
      says: `See also ${ReportName} of ${CoverDate.slice(0, 10)}. ${Summary}`,
    })),
  ];
  const paragraphs = [
    ...(price ? [describePrice(price, history)] : []),
    ...sources.map(({ says }, place) => `${says} [${place + 1}]`),
  ];
  if (paragraphs.length === 0) {
    return [
      {
        type: 'text',
        text: 'I found nothing about that in the news, reports and prices of this sector. Try other words, or ask our editors:',
      },
      { type: 'contact', email: 'support@tavrin.example' },
    ];
  }

  const parts: AnswerPart[] = [
    { type: 'text', text: paragraphs.join('\n\n') },
    ...sources.map(({ title, Id }): AnswerPart => ({ type: 'source', source: { title, Id } })),
  ];
  if (!price) return parts;
  const chartData = {
    mediumDescription: `${price.symbol} - ${price.name}`,
    data: history.map(({ day, value }) => ({ time: toDay(day), value })),
  };
  return [...parts, { type: 'methodology', link: methodologyLink }, { type: 'chart', chartData }];
}

/** Example questions that this library can answer. */
export const listExamples = ([{ benchmarks, goods }]: readonly Market[]) => [
  `What is the price of ${benchmarks[0].name}?`,
  `What is the latest news on ${goods}?`,
  `Show me a chart of ${benchmarks[1].name}`,
];
