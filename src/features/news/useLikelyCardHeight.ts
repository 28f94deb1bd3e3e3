import { useWindowDimensions } from 'react-native';

import { isDocument } from '@/records/articles/attachments';
import {
  getNewsItemSummary,
  getPlainText,
  isBreakingNews,
} from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { getUpdateInfoListView } from '@/records/articles/updateInfo';
import { metrics } from '@/theme/metrics';

/** The average width of a letter, including the unused ends of lines. */
const LETTER_WIDTH = { headline: 8.1, summary: 6.9 };
const LINE_HEIGHT = { headline: 22, summary: 20 };

/** The card without its texts, and the gap below it. */
const FRAME_HEIGHT = 108;
const ABOVE_SUMMARY = 10;
const UPDATE_TAG_HEIGHT = 20;
/** The button that offers documents is higher than the others of its row. */
const MORE_FOR_DOCUMENTS = 6;

/** Estimates the height of an article's card in a list that is as wide as the window. */
export function useLikelyCardHeight() {
  const { width } = useWindowDimensions();
  const textWidth = width - 8 * metrics.gridStep;
  const countLines = (text: string, kind: keyof typeof LETTER_WIDTH) =>
    Math.ceil((text.length * LETTER_WIDTH[kind]) / textWidth);

  return (item: NewsSearchItem) => {
    const { LinkFragment } = item;
    const headline = getPlainText(item.Headline);
    const summary = isBreakingNews(item) ? '' : getPlainText(getNewsItemSummary({ item }));
    return (
      FRAME_HEIGHT +
      LINE_HEIGHT.headline * Math.min(countLines(headline, 'headline'), 2) +
      (summary ? ABOVE_SUMMARY + LINE_HEIGHT.summary * countLines(summary, 'summary') : 0) +
      (getUpdateInfoListView(item).updateType ? UPDATE_TAG_HEIGHT : 0) +
      (isDocument(LinkFragment?.[0]) ? MORE_FOR_DOCUMENTS : 0)
    );
  };
}
