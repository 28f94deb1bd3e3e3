import { t } from '@/i18n/t';
import { getDatePattern } from '@/utils/dates';
import { dayjs } from '@/utils/dayjs';
import { formatOnDevice } from '@/utils/formatPattern';

import type { AlertFeedItem, AlertFeedSection } from './types';

/**
 * Groups a list by days of the device's time zone. A day is left out if none of its entries names
 * its alert.
 */
export function getSections(items: readonly AlertFeedItem[] | null, culture: string, now: number) {
  const pattern = getDatePattern(culture);
  const today = dayjs(now);
  let day = today.format(pattern);
  const titles = new Map([
    [day, t('alertFeed.sectionLabels.today')],
    [today.subtract(1, 'day').format(pattern), t('alertFeed.sectionLabels.yesterday')],
  ]);

  const sections = new Map<string, AlertFeedSection>();
  for (const item of items ?? []) {
    // The list is in order, so an entry without a readable time belongs to the one before it.
    day = formatOnDevice(item.createdTimestamp, pattern) || day;
    const section = sections.get(day) ?? {
      sortIndex: day,
      title: titles.get(day) ?? day,
      data: [],
    };
    section.data.push(item);
    sections.set(day, section);
  }
  return [...sections.values()].filter(({ data }) => data.some(({ sources }) => sources.length));
}
