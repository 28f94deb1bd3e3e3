import { use, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { AttachmentButton } from '@/features/article/attachments/components/AttachmentButton';
import { useAttachmentDownload } from '@/features/article/attachments/useAttachmentDownload';
import {
  type ArticleData,
  type ArticleViewModel,
  LoadType,
  NewsDetailsSourceType,
} from '@/features/article/types';
import { ReadOutButton } from '@/features/audible/components/ReadOutButton';
import { useReadOutToggle } from '@/features/audible/useReadOutToggle';
import { MimeView } from '@/features/news/components/MimeView';
import { NewsItemContent } from '@/features/news/components/NewsItemContent';
import { UpdateInfoTag } from '@/features/news/components/UpdateInfoTag';
import { useAppColors } from '@/hooks/useAppColors';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { RefreshControl } from '@/platform/drawing/RefreshControl';
import { ignoredAttachmentMimeType } from '@/records/articles/attachments';
import { getPlainText } from '@/records/articles/newsItemSummary';
import { getUpdateInfoDetailsView } from '@/records/articles/updateInfo';
import { isNotFound } from '@/services/http/callEnd';
import type { Palette } from '@/theme/colors';
import { runningFigures, typefaces } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { NewsDetailsBottomSheetContext } from '../sheets/NewsDetailsBottomSheetContext';
import { NewsDetailsHeader } from '../sheets/NewsDetailsHeader';
import type { ArticlePlace } from '../types';
import { focusArticle } from './focusArticle';
import { getArticleTags } from './getArticleTags';
import { NewsDetailsAuthors } from './NewsDetailsAuthors';
import { NewsDetailsContext } from './NewsDetailsContext';
import { NewsDetailsTranslationSwitcher } from './NewsDetailsTranslationSwitcher';
import { NewsDetailsWebView, paragraphStyle } from './NewsDetailsWebView';
import { RelatedNews } from './RelatedNews';
import { TabularText } from './TabularText';
import { useKeptOffset } from './useKeptOffset';
import { usePictures } from './usePictures';
import { useReadOutEntry } from './useReadOutEntry';

type NewsDetailsProps = ArticlePlace & {
  /** The id of the page, which stays the same in every language of the article. */
  pageId: string;
  getItemSelector: (state: never) => ArticleViewModel;
  /** Only the current page of the pager shows more than its head. */
  isActive: boolean;
  onRefresh: () => void;
  /** Called at each touch with whether it is on a table, which moves sideways itself. */
  onTouchTable: (isInsideTable: boolean) => void;
  /** Switches on or off whether the pager can turn its pages. */
  setScrollEnabled?: (isEnabled: boolean) => void;
  landscapeMode: boolean;
  onPressRelatedNewsItem?: (article: ArticleData) => void;
  /** Offers to read the article aloud. */
  showAudio?: boolean;
  /** The ids of the list in which the article stands, in which articles are read aloud. */
  order?: readonly string[];
};

const noOrder: readonly string[] = [];
const dateOptions = { prefixFormat: '', useTimezone: true, useUtsOffset: true };

/** The page of one article. */
export const NewsDetails = memo(function NewsDetails({
  pageId,
  getItemSelector,
  isActive,
  onRefresh,
  onTouchTable,
  setScrollEnabled,
  landscapeMode,
  onPressRelatedNewsItem,
  location,
  location_name,
  showAudio = false,
  order = noOrder,
}: NewsDetailsProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const { hideRelatedItems, hideTranslations } = use(NewsDetailsContext);

  const article = useSelector(getItemSelector);
  const { id, body, isTabular, loadType, LinkFragment, parentId } = article;
  const headline = getPlainText(article.headline);
  const date = useDateFormatByCulture(article.updateDate, dateOptions);
  const infoLine = `${date} ${article.location}`;
  const tags = getArticleTags(article);
  const { updateType, updateText } = getUpdateInfoDetailsView(article);
  const media = LinkFragment.find(({ LinkType, MimeType = '' }) =>
    ignoredAttachmentMimeType.includes(LinkType || MimeType),
  );

  const attachments = useAttachmentDownload(article);
  const pictures = usePictures({ articleId: id, html: isTabular ? '' : body, isActive });

  /** The text that has been drawn; empty until then. */
  const [renderedBody, setRenderedBody] = useState('');
  const isPending = isActive && body !== '' && renderedBody !== body;
  const isLoading = loadType !== LoadType.Idle && body === '';
  const handleRendered = () => setRenderedBody(body);

  /** The tags or the figures, which move sideways, hear of a touch before the page around them. */
  const isTaken = useRef(false);
  const column = useRef<View>(null);
  const { minHeight, ...keptOffset } = useKeptOffset(pageId, MAX_COLUMN);
  const { isShown } = use(NewsDetailsBottomSheetContext);
  useEffect(() => {
    if (isActive && isShown && column.current) focusArticle(column.current);
  }, [isActive, isShown]);

  const playlist = useReadOutEntry({
    id: pageId,
    article,
    headline,
    infoLine,
    isActive,
    isReady: loadType !== LoadType.Load && !isPending,
    order,
  });
  const toggleReadOut = useReadOutToggle(NewsDetailsSourceType.News);

  return (
    <View accessibilityViewIsModal style={[styles.page, landscapeMode && styles.widePage]}>
      <NewsDetailsHeader
        item={{
          Id: id,
          Headline: headline,
          UpdatedDate: article.updateDate,
          isOldArticle: article.isOldArticle,
          Commodity: article.commodities,
          Author: article.author.map(([name]) => name).join(', '),
          savedId: article.savedId,
        }}
        location={location}
        location_name={location_name}
      />
      <ScrollView
        {...keptOffset}
        contentContainerStyle={[styles.content, isActive && { minHeight }]}
        onTouchStart={() => {
          if (!isTaken.current) onTouchTable(false);
          isTaken.current = false;
        }}
        overScrollMode="never"
        refreshControl={
          <RefreshControl
            colors={[colors.link]}
            onRefresh={onRefresh}
            refreshing={loadType === LoadType.Refresh && body !== ''}
            tintColor={colors.headText}
          />
        }
        showsVerticalScrollIndicator={false}
        style={styles.scroller}
      >
        <View ref={column} style={styles.column}>
          <View style={styles.headlineRow}>
            <Text isHeaderView selectable style={styles.headline} testId={headline}>
              {headline}
            </Text>
            <View style={styles.actions}>
              <AttachmentButton
                handleMimePress={attachments.download}
                loading={attachments.loading}
                mimeData={LinkFragment}
                onDownloadDocument={attachments.download}
                reportTitle={headline}
                showMultiOverLay
              />
              {showAudio && (
                <ReadOutButton
                  headline={headline}
                  id={pageId}
                  onPress={() => toggleReadOut(pageId, playlist)}
                />
              )}
            </View>
          </View>
          <Text style={styles.info} testId={infoLine}>
            {infoLine}
          </Text>
          {article.author.length > 0 && (
            <NewsDetailsAuthors content={article.author} headline={headline} />
          )}
          {updateType && (
            <UpdateInfoTag
              containerStyle={styles.update}
              updateText={updateText}
              updateType={updateType === 'Update' ? 'update' : 'correction'}
            />
          )}
          {tags.length > 0 && (
            <View style={styles.tags}>
              <ScrollTags
                onPressIn={() => {
                  isTaken.current = true;
                  setScrollEnabled?.(false);
                }}
                onPressOut={() => {
                  isTaken.current = false;
                  setScrollEnabled?.(true);
                }}
                showGradient={false}
                tags={tags}
              />
            </View>
          )}
          {isActive && (
            <>
              {!hideTranslations && (
                <NewsDetailsTranslationSwitcher key={parentId || id} articleId={parentId || id} />
              )}
              {!isTabular && article.highlightedContent !== '' && (
                <NewsItemContent style={styles.highlights} textProps={{ style: styles.highlight }}>
                  {article.highlightedContent}
                </NewsItemContent>
              )}
              {media && (
                <View style={styles.media}>
                  <MimeView
                    key={media.Link}
                    mimeId={media.Link}
                    mimeType={media.LinkType || (media.MimeType ?? '')}
                    showMediaPlayer
                  />
                </View>
              )}
              {isTabular ? (
                <TabularText
                  html={body}
                  contentRendered={handleRendered}
                  onTouchTable={(isInsideTable) => {
                    isTaken.current = isInsideTable;
                    onTouchTable(isInsideTable);
                  }}
                />
              ) : (
                <NewsDetailsWebView
                  title={headline}
                  html={body}
                  lead={article.lead}
                  isAwaited={isLoading}
                  landscapeMode={landscapeMode}
                  contentRendered={handleRendered}
                  onTouchTable={onTouchTable}
                  pictures={pictures}
                />
              )}
              {Boolean(article.error) && body === '' && (
                <>
                  <NewsItemContent textProps={{ style: paragraphStyle }}>
                    {article.lead}
                  </NewsItemContent>
                  <Error
                    isRecord
                    error={isNotFound(article.error) ? article.error : undefined}
                    onRetry={onRefresh}
                    showNetworkError
                    testId="article-error"
                  />
                </>
              )}
              {!hideRelatedItems && article.relatedArticles.length > 0 && !isPending && (
                <RelatedNews items={article.relatedArticles} onPress={onPressRelatedNewsItem} />
              )}
            </>
          )}
        </View>
      </ScrollView>
    </View>
  );
});

/** The longest line that can be read comfortably. */
const MAX_LINE = 600;
const MAX_COLUMN = MAX_LINE + 4 * metrics.gridStep;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    page: {
      flex: 1,
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      backgroundColor: colors.panel,
    },
    widePage: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
    scroller: { flex: 1 },
    content: { flexGrow: 1, alignItems: 'center' },
    column: {
      width: '100%',
      maxWidth: MAX_COLUMN,
      padding: 2 * metrics.gridStep,
      paddingBottom: 8 * metrics.gridStep,
    },
    headlineRow: { flexDirection: 'row', justifyContent: 'space-between' },
    actions: { alignItems: 'center', gap: 2 * metrics.gridStep, paddingTop: 3 },
    headline: {
      flexShrink: 1,
      maxWidth: '90%',
      paddingRight: 2 * metrics.gridStep,
      fontSize: 22,
      lineHeight: 29,
      ...typefaces.bold,
      ...runningFigures,
    },
    headline_$tablet: {
      flexShrink: 1,
      maxWidth: '90%',
      paddingRight: 2 * metrics.gridStep,
      fontSize: 28,
      lineHeight: 36,
      ...typefaces.bold,
      ...runningFigures,
    },
    info: { marginTop: metrics.gridStep, fontSize: 12, lineHeight: 18, color: colors.lightGray },
    update: { marginTop: metrics.gridStep },
    tags: { marginTop: 1.5 * metrics.gridStep },
    highlights: {
      marginTop: 2 * metrics.gridStep,
      paddingLeft: 2 * metrics.gridStep,
      borderLeftWidth: 4,
      borderLeftColor: colors.headText,
    },
    highlight: { fontSize: 14, lineHeight: 21, color: colors.headText },
    media: { marginTop: 2 * metrics.gridStep },
  });
