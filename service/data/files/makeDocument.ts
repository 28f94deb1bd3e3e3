import { DAY } from '../durations';
import type { Market } from '../markets/market';
import { formatAmount } from '../phrases';
import { createRandom } from '../random';
import type { FileKind } from './mimeTypes';
import { makePdf } from './pdf';
import { makeXlsx } from './xlsx';

export type DocumentSubject = {
  id: string;
  title: string;
  subtitle: string;
  /** HTML, of which the headings and paragraphs are used. */
  body: string;
  market: Market;
  time: number;
};

/** Values of the market's prices over the last days, the newest first. */
function listPrices({ id, market, time }: DocumentSubject, days: number) {
  const random = createRandom(id);
  const values = market.benchmarks.map(({ level }) => level);
  return Array.from({ length: days }, (_, index) => [
    new Date(time - index * DAY).toISOString().slice(0, 10),
    ...market.benchmarks.map(({ decimals }, place) => {
      values[place] = (values[place] ?? 0) * (0.988 + random.next() * 0.024);
      return (values[place] ?? 0).toFixed(decimals);
    }),
  ]);
}

const getParagraphs = (html: string) =>
  [...html.matchAll(/<(p|h2)>(.*?)<\/\1>/gs)].map(([, tag, text = '']) => ({
    text: text.replace(/<[^>]+>/g, '').replace(/&amp;/g, '&'),
    isHeading: tag === 'h2',
  }));

/** The file behind an attachment or a report. */
export function makeDocument(kind: FileKind, subject: DocumentSubject): Buffer {
  const { title, subtitle, body, market } = subject;
  if (kind === 'xlsx') {
    const names = market.benchmarks.map(({ name, unit }) => `${name} (${unit})`);
    return makeXlsx([['Date', ...names], ...listPrices(subject, 250)]);
  }
  const days = listPrices(subject, 60);
  const [today = []] = days;
  return makePdf({
    title,
    subtitle,
    paragraphs: getParagraphs(body),
    chart: {
      name: `${market.benchmarks[0]?.name}, last 60 days`,
      values: days.map(([, value]) => Number(value)).reverse(),
    },
    table: [
      ['Price', 'Value', 'Unit'],
      ...market.benchmarks.map(({ name, unit, decimals }, index) => [
        name,
        formatAmount(Number(today[index + 1]), decimals),
        unit,
      ]),
    ],
  });
}
