import { en } from './en';
import { entriesIn } from './entriesIn';
import { enZh } from './enZh';
import type { TextGroup, TextKey } from './textKeys';
import type { TextTable, Translation } from './translation';

/** Texts that stay in English among translated ones. */
const plainEnglish: TextKey[] = [
  'common.dataExported',
  'error.loginBlockedMultipleAttempt',
  'watchlist.type.myWatchLists',
  'watchlist.type.tavrinWatchlists',
  'watchlist.createdEmpty.tavrinTitle',
  'search.tabTitles.search/forwardCurves',
  'search.tabTitles.search/infographics',
  'search.forwardCurves.searchPlaceholder',
  'search.infographics.searchPlaceholder',
  'alerts.digests.heardsCount',
  'alerts.updateDigest',
  'alerts.deleteDigest',
  'alerts.deleteDigestTitle',
  'alerts.deleteDigestMessage',
];

/**
 * Of these, users in China read what `enZh` holds exactly as it stands there. They read the rest in
 * their own language.
 */
const chinaEnglish: (TextKey | TextGroup)[] = [
  'news.promoContentTypeMessage',
  'analyticsTemplate',
  'userProfile',
  'contextMenuOptions',
];

/** What the table of a language holds for users in China, before its own wording for them. */
export function chinaTableOf(table: Translation): TextTable {
  return { ...table, ...entriesIn(en, plainEnglish), ...entriesIn(enZh, chinaEnglish) };
}
