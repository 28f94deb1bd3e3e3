import { searchEntries, type Search } from '../search/searchEntries';
import type { Article } from './article';

/** Content types for which the app uses another name than the articles do. */
const kinds: Record<string, string[]> = {
  AltView: ['Alt Analysis'],
  'Subscriber Notes': ['SubscriptionNotice'],
  WrittenContentOther: ['Blog', 'Headline Analysis', 'Tabular Page', 'Promo'],
};

/** Searches the articles; without a language those in English. */
export const searchNews = (articles: readonly Article[], { fields, ...search }: Search) =>
  searchEntries(articles, {
    ...search,
    fields: {
      ...fields,
      contentType: fields.contentType?.flatMap((name) => kinds[name] ?? [name]),
      // "Topics" is the name of the filter itself, not one of its values.
      subject: fields.subject?.filter((name) => name !== 'Topics'),
      language: fields.language?.length ? fields.language : ['English'],
    },
  });
