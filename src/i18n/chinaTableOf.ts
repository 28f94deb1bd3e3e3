import { en } from './en';
import { entriesIn, entriesOutside } from './entriesIn';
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

/** Users in China read these texts exactly as in `enZh`, whatever their own table says. */
const chinaEnglish: (TextKey | TextGroup)[] = [
  'news.promoContentTypeMessage',
  'analyticsTemplate',
  'userProfile',
  'contextMenuOptions',
];

/** What the table of a language holds for users in China, before its own wording for them. */
export function chinaTableOf(table: Translation): TextTable {
  return {
    ...entriesOutside(table, chinaEnglish),
    ...entriesIn(en, plainEnglish),
    ...entriesIn(enZh, chinaEnglish),
  };
}
