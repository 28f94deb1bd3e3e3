import { AppConstants } from '@/constants/appConstants';
import { getHtmlToPlainText, joinSentences, replaceHtmlTagsFromString } from '@/utils/htmlText';
import { rememberTexts } from '@/utils/rememberTexts';
import { shortenHtml } from '@/utils/shortenHtml';
import { cutText } from '@/utils/texts';

import type { NewsSearchItem } from './types';

const SUMMARY_LENGTH = 300;
/** The end of a summary in which a blank is looked for: Chinese has hardly any. */
const LAST_WORD_LENGTH = 60;

/** Cuts a long text at the limit, or at the end of the word before. */
export function truncateString(text: string): string {
  if (text.length <= SUMMARY_LENGTH) return text;
  const blank = text.lastIndexOf(' ', SUMMARY_LENGTH);
  return `${cutText(text, blank < SUMMARY_LENGTH - LAST_WORD_LENGTH ? SUMMARY_LENGTH : blank)}...`;
}

const truncateHtml = rememberTexts((html) => shortenHtml(html, truncateString));

type SummaryOptions = {
  item: Pick<NewsSearchItem, 'Summary' | 'LeadText' | 'BodyText' | 'Content'>;
  hideContent?: boolean;
};

/** The HTML that a card shows under its headline. */
export function getNewsItemSummary({ item, hideContent }: SummaryOptions): string | undefined {
  if (hideContent) return undefined;
  const text = item.Summary || item.LeadText || item.BodyText;
  return text ? truncateHtml(text) : item.Content;
}

/** Headlines and summaries can hold tags and character references. */
export const getPlainText = (html = ''): string => replaceHtmlTagsFromString(html);

/** The same for a voice, and for screen readers. */
export const getSpokenText = (html = ''): string => getHtmlToPlainText(html);

export const isBreakingNews = ({ ImportantStory }: Pick<NewsSearchItem, 'ImportantStory'>) =>
  Boolean(ImportantStory) && Number(ImportantStory) === AppConstants.BREAKING_NEWS_IMPORTANCE_LEVEL;

/** What is read aloud of the articles of a list: the headline and what the card shows below it. */
export const getPlaylist = (items: readonly NewsSearchItem[]) =>
  items.map((item) => ({
    id: item.Id,
    text: joinSentences([item.Headline, getNewsItemSummary({ item })].map(getSpokenText)),
    language: item.Properties?.Language,
  }));
