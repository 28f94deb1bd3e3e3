import type { AlertFeedItem, OutageNotification } from '@/features/alerts/feed/types';
import type { NewsSearchItem } from '@/records/articles/types';
import type { PriceSymbol } from '@/records/prices/types';
import { currencyNameToCode } from '@/records/prices/values';
import type { ReportRecord } from '@/records/reports/types';
import { formatPattern } from '@/utils/formatPattern';
import { readDate } from '@/utils/readDate';

export function toPriceSymbol({ notification, ...item }: AlertFeedItem<'PRICING'>): PriceSymbol {
  const published = item.updatedTimestamp ?? item.createdTimestamp;
  return {
    Symbol: notification.symbol,
    Description: notification.description,
    Currency: currencyNameToCode(notification.currency ?? ''),
    UOM: notification.uom,
    // Prices are published a few minutes after their assessment.
    AssessmentDate: published,
    Timestamp: `${formatPattern(readDate(published), 'HH:mm', 0)} GMT`,
    Price: notification.value,
    DeltaPrice: notification.deltaPrice,
    DeltaPercent: notification.deltaPercent,
  };
}

const characters: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', '#39': "'" };

/**
 * The feed escapes the markup of the lead. Unescaped in one pass, so that text which was escaped
 * twice stays text.
 */
const unescapeMarkup = (text: string) =>
  text.replace(/&(amp|lt|gt|quot|#39);/g, (whole, name: string) => characters[name] ?? whole);

export const toArticle = ({ notification }: AlertFeedItem<'NEWS'>): NewsSearchItem => ({
  Id: notification.id,
  Headline: notification.headLine,
  UpdatedDate: notification.updatedDate,
  LeadText: unescapeMarkup(notification.lead || notification.summary || ''),
  ImportantStory: notification.importantStory,
});

function describeChange(name = '', figure: number | undefined, ...words: string[]) {
  const direction = figure !== undefined && figure <= 0 ? 'down' : 'up';
  return [name, direction, ...words, figure === undefined ? '' : Math.abs(figure)].join(' ').trim();
}

/** The effects of an outage on units, products and crude runs, each as one text. */
export const describeOutage = ({ outageData, yieldChanges, runsChanges }: OutageNotification) => ({
  capacity: outageData
    .map(({ processUnitName, capacity, planningStatus, alertName }) => {
      const plan = planningStatus && alertName ? ` (${planningStatus} ${alertName})` : '';
      return `${describeChange(processUnitName, capacity)}${plan}`;
    })
    .join(', '),
  production: yieldChanges.map((one) => describeChange(one.productLongName, one.yield)).join(', '),
  runs: runsChanges.map((one) => describeChange(one.productLongName, one.runs, 'by')).join(', '),
});

/** Without a name of its own, a card shows that of the first publication. */
export const toReport = ({ notification }: AlertFeedItem<'PUBLICATION'>): ReportRecord => ({
  Id: notification.id,
  UpdatedDate: notification.updatedDate,
  CoverDate: notification.coverDate,
  ReportName: '',
  Publication: notification.publications,
});
