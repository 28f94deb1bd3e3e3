import type { Market } from '../markets/market';
import { formatAmount } from '../phrases';
import type { Archive } from '../prices/archive';
import { toInstant } from '../toInstant';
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

const toDay = (time: number) => toInstant(time).slice(0, 10);

/** A row for each of the last days with an assessment, the newest first. */
function listPrices({ market, time }: DocumentSubject, archive: Archive, count: number) {
  const columns = market.benchmarks.map(({ symbol, decimals }) => {
    const history = archive.listAssessments(symbol, time, count);
    return new Map(history.map(({ day, value }) => [day, value.toFixed(decimals)]));
  });
  const days = [...new Set(columns.flatMap((column) => [...column.keys()]))];
  return days
    .sort((a, b) => b - a)
    .slice(0, count)
    .map((day) => [toDay(day), ...columns.map((column) => column.get(day) ?? '')]);
}

const getParagraphs = (html: string) =>
  [...html.matchAll(/<(p|h2)>(.*?)<\/\1>/gs)].map(([, tag, text = '']) => ({
    // A price is no tag: "bids <$70".
    text: text.replace(/<\/?[a-z]\w*(\s+[\w-]+="[^"]*")*\s*\/?>/gi, '').replace(/&amp;/g, '&'),
    isHeading: tag === 'h2',
  }));

/** The file behind an attachment or a report, with the prices that were known at its time. */
export function makeDocument(kind: FileKind, subject: DocumentSubject, archive: Archive): Buffer {
  const { title, subtitle, body, market, time } = subject;
  const { benchmarks } = market;
  if (kind === 'xlsx') {
    const names = benchmarks.map(({ name, unit }) => `${name} (${unit})`);
    return makeXlsx([['Date', ...names], ...listPrices(subject, archive, 250)]);
  }
  const [leader] = benchmarks;
  return makePdf({
    title,
    subtitle,
    paragraphs: getParagraphs(body),
    chart: {
      name: `${leader.name}, last 60 assessments`,
      values: archive.listAssessments(leader.symbol, time, 60).map(({ value }) => value),
    },
    table: [
      ['Price', 'Value', 'Unit', 'Assessed'],
      ...benchmarks.flatMap(({ symbol, name, unit, decimals }) =>
        archive
          .listAssessments(symbol, time, 1)
          .map(({ day, value }) => [name, formatAmount(value, decimals), unit, toDay(day)]),
      ),
    ],
  });
}
