import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { AnalyticsLocation, LoadType, NewsTab } from '@/constants/contentEnums';
import { fetchArticle } from '@/features/article/newsDetails';
import { getVersionById } from '@/features/article/selectors';
import type { ArticleData } from '@/features/article/types';
import { getArticleMark } from '@/features/bookmarks/selectors';
import { useAddBookmark } from '@/features/bookmarks/useAddBookmark';
import { NewsItem } from '@/features/news/components/NewsItem';
import { useShare } from '@/hooks/useShare';
import { getPlainText, isBreakingNews } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { shareArticle } from '@/services/share/shareLink';
import { metrics } from '@/theme/metrics';

import { openArticle } from '../openFromFeed';
import { getManageRow, type PreviewProps } from './previewActions';
import { PreviewCard } from './PreviewCard';

/** The card shortens the text, and shows no pictures. */
function summarize(article: ArticleData): NewsSearchItem {
  return {
    Id: article.Id,
    Headline: article.Headline,
    UpdatedDate: article.UpdatedDate,
    Summary: article.Body,
    ContentType: article.ContentType,
    Commodity: article.Commodities,
    properties: article.Properties,
  };
}

/** `item` is the article as the feed knows it. */
export type ArticlePreviewProps = PreviewProps & { item: NewsSearchItem };

/** The preview of an article; a flash only has its headline. */
export function ArticlePreview({ item, ...preview }: ArticlePreviewProps) {
  const { Id } = item;
  const dispatch = useDispatch();
  const { loadType, data, error } = useSelector(getVersionById(Id));
  const mark = useSelector(getArticleMark({ Id }));
  const { onAddBookmark } = useAddBookmark();
  const isLoading = loadType === LoadType.Load || (!data && !error);
  // What the feed knows is enough to open or save an article that could not be loaded.
  const summary = data?.Body === undefined ? item : summarize(data);
  const Headline = getPlainText(summary.Headline);
  const share = useShare(() => shareArticle({ Id, Headline, ContentType: summary.ContentType }));

  useEffect(() => {
    dispatch(fetchArticle(Id, NewsTab.AlertFeed, AnalyticsLocation.AlertFeed, 'Alert Feed'));
  }, [dispatch, Id]);

  const { isAlertFeed } = preview;
  const manage = getManageRow('newsCardPreview.manage', 'news', preview);
  if (isBreakingNews(item)) {
    return (
      <PreviewCard isAlertFeed={isAlertFeed} linkItems={[manage]} publishedDate={item.UpdatedDate}>
        <NewsItem preview containerStyle={styles.flash} item={item} rootViewType="View" />
      </PreviewCard>
    );
  }

  const open = () => {
    preview.onDismiss?.();
    openArticle(summary);
  };

  return (
    <PreviewCard
      isAlertFeed={isAlertFeed}
      linkItems={[
        { translate: 'newsCardPreview.view', icon: 'eye', callback: open },
        {
          translate: mark.active ? 'newsCardPreview.remove' : 'newsCardPreview.add',
          icon: mark.active ? 'bookmark2' : 'bookmark',
          isActive: mark.active,
          isLoading: mark.isLoading,
          callback: () => onAddBookmark({ ...summary, Headline }),
        },
        manage,
      ]}
      onShare={share}
      publishedDate={summary.UpdatedDate}
    >
      {isLoading ? (
        <Loader style={styles.loader} />
      ) : (
        <NewsItem preview containerStyle={styles.flush} item={summary} rootViewType="View" />
      )}
    </PreviewCard>
  );
}

const styles = StyleSheet.create({
  loader: { height: 20 * metrics.gridStep },
  flush: { paddingTop: 0, paddingHorizontal: 0 },
  flash: { marginBottom: 2 * metrics.gridStep, paddingVertical: 0 },
});
