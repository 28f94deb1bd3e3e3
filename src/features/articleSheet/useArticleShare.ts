import { useShare } from '@/hooks/useShare';
import { runOnNextFrame } from '@/platform/device/appLife';
import type { SharedArticle } from '@/services/share/webLinks';
import { trackArticleAnalyticsUsage, type TrackedArticle } from '@/services/usage/articleEvents';

/**
 * The service spells the members of whole articles and of list items differently; both are
 * accepted.
 */
type ArticleToShare = TrackedArticle & { ContentType?: string; contentType?: string };

/** The press handler of a button that shares an article. */
export function useArticleShare(
  share: (article: SharedArticle) => Promise<void>,
  article: ArticleToShare,
  location?: string,
  location_name?: string,
): () => void {
  return useShare(() => {
    runOnNextFrame(() => {
      const context = { widget_type: 'NA', location, location_name };
      void trackArticleAnalyticsUsage('share', article, context);
    });
    return share({
      Id: article.id ?? article.Id ?? '',
      Headline: article.headline ?? article.Headline ?? '',
      isOldArticle: false,
      ContentType: article.contentType ?? article.ContentType ?? '',
    });
  }, article);
}
