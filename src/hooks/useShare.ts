import { useRef } from 'react';

import {
  type TrackedArticle,
  trackInfographicsAnalyticsUsage,
} from '@/services/usage/articleEvents';

import { useHideNotification } from './useHideNotification';

function trackInfographic(article: TrackedArticle) {
  if ((article.ContentType ?? article.contentType) !== 'Infographic') return;
  void trackInfographicsAnalyticsUsage('share', {
    infographics_id: article.Id ?? article.id,
    title: article.Headline ?? article.headline,
    published_date: article.UpdatedDate ?? article.updateDate ?? undefined,
  });
}

/**
 * A press handler that shares something; while the share sheet is open it does nothing. When an
 * article is shared, pass it too, so that infographics are counted on every screen.
 */
export function useShare(share: () => Promise<void>, article?: TrackedArticle): () => void {
  const isSharing = useRef(false);
  return useHideNotification(() => {
    if (isSharing.current) return;
    isSharing.current = true;
    if (article) trackInfographic(article);
    void share().finally(() => {
      isSharing.current = false;
    });
  });
}
