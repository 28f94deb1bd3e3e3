import type { Article } from '../data/news/article';
import { listTypeNames } from '../data/news/typeNames';
import type { Report } from '../data/reports/createReports';
import { hasValue } from '../data/search/entry';
import { toSearchText } from '../data/search/query';
import { type Alert, getCriteria, readCriterion, toCode } from './alert';

const facets = ['sector', 'geography', 'commodity', 'subjectArea', 'language'];

/** "News" stands for several content types; "Subscriber Notes" for a group that can be narrowed. */
function hasContentType(alert: Alert, { item }: Article) {
  const entries = getCriteria(alert).find(({ Key }) => Key === 'contentType')?.KeyValues ?? [];
  return (
    entries.length === 0 ||
    entries.some(({ Key, Values = [] }) => {
      if (listTypeNames('News').includes(Key))
        return ['News', 'Top News', 'Flash'].includes(item.ContentType);
      if (Key !== 'Subscriber Notes') return listTypeNames(item.ContentType).includes(Key);
      const isNote = item.ContentGroup === 'SubscriptionNotice';
      return isNote && (Values.length === 0 || Values.includes(item.ContentType));
    })
  );
}

export function watchesArticle(alert: Alert, article: Article) {
  const fits = (facet: string) => {
    const wanted = readCriterion(alert, facet);
    return wanted.length === 0 || hasValue(article, facet, (value) => wanted.includes(value));
  };
  const words = toSearchText(readCriterion(alert, 'keyword').join(' ')).split(' ');
  return (
    alert.Type === toCode('News') &&
    hasContentType(alert, article) &&
    facets.every(fits) &&
    words.every((word) => article.text.includes(word))
  );
}

export const watchesReport = (alert: Alert, { item }: Report) =>
  alert.Type === toCode('Publication') &&
  readCriterion(alert, 'packageShortCode').includes(item.PackageShortCode) &&
  readCriterion(alert, 'language').includes(item.Language);
