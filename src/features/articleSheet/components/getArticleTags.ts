import { ContentType } from '@/constants/contentEnums';
import type { ArticleViewModel } from '@/features/article/types';
import { t } from '@/i18n/t';
import { isBreakingNews } from '@/records/articles/newsItemSummary';
import { altViewTags, untaggedTypes } from '@/records/facets/newsFacets';

/** The chips under the headline of an opened article. */
export function getArticleTags({
  importantStory,
  contentType,
  geography,
  commodities,
  isOldArticle,
}: ArticleViewModel): string[] {
  const isAltView = altViewTags.includes(contentType);
  const isNamed = contentType !== '' && !untaggedTypes.includes(contentType) && !isAltView;
  return [
    ...(isBreakingNews({ ImportantStory: importantStory }) ? [t('breakingNews.tagAlias')] : []),
    ...(isAltView ? [ContentType.AltView] : []),
    ...(isNamed ? [contentType] : []),
    ...geography,
    ...(isOldArticle ? [] : commodities),
  ];
}
