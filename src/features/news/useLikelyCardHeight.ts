import { useWindowDimensions } from 'react-native';

import { metrics } from '@/theme/metrics';

import { isDocument } from './attachments';
import { getNewsItemSummary, isBreakingNews } from './newsItemSummary';
import type { NewsSearchItem } from './types';
import { getUpdateInfoListView } from './updateInfo';

/** What a letter takes of its line on average, with the blanks at the ends of lines. */
const HEADLINE_LETTER = 8.1;
const SUMMARY_LETTER = 6.9;

/** The card without its texts, and the gap below it. */
const FRAME_HEIGHT = 108;

/** How high the card of an article will likely be in a list that is as wide as the window. */
export function useLikelyCardHeight() {
  const { width } = useWindowDimensions();
  const textWidth = width - 8 * metrics.gridStep;

  return (item: NewsSearchItem) => {
    const { Headline = '', LinkFragment } = item;
    const summary = isBreakingNews(item) ? undefined : getNewsItemSummary({ item });
    const summaryLines = Math.ceil(((summary?.length ?? 0) * SUMMARY_LETTER) / textWidth);
    return (
      FRAME_HEIGHT +
      (Headline.length * HEADLINE_LETTER > textWidth ? 44 : 22) +
      (summaryLines && 10 + 20 * summaryLines) +
      (getUpdateInfoListView(item).updateType ? 20 : 0) +
      (isDocument(LinkFragment?.[0]) ? 6 : 0)
    );
  };
}
