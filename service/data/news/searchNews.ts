import { searchEntries, type Search } from '../search/searchEntries';
import type { Article } from './article';

/** Content types for which the app uses another name than the articles do. */
const kinds: Record<string, string[]> = {
  AltView: ['Alt Analysis'],
  'Subscriber Notes': ['SubscriptionNotice'],
  // Bids, offers and trades.
  Botes: ['Market Information Summary', 'Assessment Summary'],
  WrittenContentOther: ['Blog', 'Headline Analysis', 'Tabular Page', 'Promo'],
};

/**
 * Searches the articles. Without a language it finds each one once: its original, or the first
 * translation if only that has the words.
 */
export function searchNews(articles: readonly Article[], { fields, ...search }: Search) {
  const found = searchEntries(articles, {
    ...search,
    fields: {
      ...fields,
      contentType: fields.contentType?.flatMap((name) => kinds[name] ?? [name]),
      // "Topics" is the name of the filter itself, not one of its values.
      subject: fields.subject?.filter((name) => name !== 'Topics'),
    },
  });
  if (fields.language?.length) return found;
  const all = new Set(found);
  return found.filter(
    (article) => !article.versions || article.versions.find((one) => all.has(one)) === article,
  );
}
