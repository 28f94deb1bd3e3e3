import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { useStateForCachableItem } from '@/auth/offline/useStateForCachableItem';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import { hasCachedArticle } from '@/features/article/selectors';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { ignoredAttachmentMimeType, videoPodcastMimeType } from '@/records/articles/attachments';
import {
  getNewsItemSummary,
  getPlainText,
  isBreakingNews,
} from '@/records/articles/newsItemSummary';
import type { LinkFragment, NewsSearchItem } from '@/records/articles/types';
import { getUpdateInfoDetailsView, getUpdateInfoListView } from '@/records/articles/updateInfo';
import { altViewTags, untaggedTypes } from '@/records/facets/newsFacets';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { MimeView } from './MimeView';
import { NewsItemContent } from './NewsItemContent';
import { ShareAndBookmarks, type ShareAndBookmarksProps } from './ShareAndBookmarks';
import { UpdateInfoTag } from './UpdateInfoTag';

export type NewsItemProps = Omit<ShareAndBookmarksProps, 'style'> & {
  onPress?: (event: GestureResponderEvent) => void;
  onLongPress?: (event: GestureResponderEvent) => void;
  /** The container: a panel, or a plain one inside another card. */
  rootViewType?: 'Panel' | 'TouchableOpacity' | 'View';
  containerStyle?: StyleProp<ViewStyle>;
  hideContentType?: boolean;
  /** Leaves out the summary. */
  hideContent?: boolean;
  showTags?: boolean;
  /** Shows an opened article: why it changed, and no last row. */
  preview?: boolean;
  /** Shows the item as breaking news, even if it is not marked as such. */
  isFlashContent?: boolean;
  viewType?: string;
};

const containers = { Panel: PressArea, TouchableOpacity: PressArea, View };

type TagOptions = { isBreaking: boolean; hideContentType: boolean };

function getTags(item: NewsSearchItem, { isBreaking, hideContentType }: TagOptions): string[] {
  if (isBreaking) return [t('breakingNews.tagAlias')];
  const { ContentType: type, Geography = [], Commodity = [] } = item;
  const isShown = !hideContentType && type && !untaggedTypes.includes(type);
  const shownType = altViewTags.includes(type ?? '') ? ContentType.AltView : type;
  return [...(isShown && shownType ? [shownType] : []), ...Geography, ...Commodity];
}

const findLink = (links: readonly LinkFragment[] = [], types: readonly string[]) =>
  links.find(({ MimeType = '' }) => types.includes(MimeType));

/** The share of the width that the text takes beside a picture or a play button. */
function getTextWidth(item: NewsSearchItem, isTabletList: boolean) {
  if (!findLink(item.LinkFragment, ignoredAttachmentMimeType)) return '100%';
  if (findLink(item.LinkFragment, videoPodcastMimeType)) return isTabletList ? '85%' : '80%';
  return isTabletList ? '68%' : '65%';
}

/**
 * The card of an article, the same in all lists. Feeds reuse a card for one article after another,
 * so parts with a state of their own need the article's id as their key.
 */
export const NewsItem = memo(function NewsItem({
  item,
  onPress,
  onLongPress,
  rootViewType = 'Panel',
  containerStyle,
  hideContentType = false,
  hideContent = false,
  showTags = true,
  preview = false,
  isFlashContent = false,
  viewType,
  ...footer
}: NewsItemProps) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const offline = useStateForCachableItem(item.Id, hasCachedArticle);

  const isBreaking = isFlashContent || isBreakingNews(item);
  const isPressable = !isBreaking && !offline.disabled;
  const headline = getPlainText(item.Headline);
  const tags = showTags ? getTags(item, { isBreaking, hideContentType }) : [];
  const summary = isBreaking ? undefined : getNewsItemSummary({ item, hideContent });
  const media = findLink(item.LinkFragment, ignoredAttachmentMimeType);
  const { updateType, updateText } = isBreaking
    ? {}
    : (preview ? getUpdateInfoDetailsView : getUpdateInfoListView)(item);

  const Container = containers[rootViewType];
  return (
    <Container
      accessible={false}
      disabled={offline.disabled || (isBreaking && !onLongPress)}
      onLongPress={onLongPress}
      onPress={isPressable ? onPress : undefined}
      // A stop of the keyboard, from which the context menu's key opens the preview.
      role={isBreaking && onLongPress ? 'article' : undefined}
      style={[
        styles.card,
        rootViewType === 'Panel' && styles.panel,
        isBreaking && styles.breaking,
        containerStyle,
        offline.style,
      ]}
      testID="news-item-container"
    >
      <View style={styles.head}>
        <View style={{ width: getTextWidth(item, isTablet && viewType === 'list') }}>
          <Text
            accessibilityHint={
              isPressable && onPress ? AppConstants.DOUBLE_TAP_TO_ACTIVATE : undefined
            }
            accessibilityLabel={headline}
            numberOfLines={isBreaking ? undefined : 2}
            style={styles.headline}
            testId="news-item"
            type="header"
          >
            {headline}
          </Text>
          {updateType && (
            <UpdateInfoTag
              key={item.Id}
              containerStyle={styles.update}
              updateText={updateText}
              updateType={updateType === 'Update' ? 'update' : 'correction'}
            />
          )}
          {tags.length > 0 && <ScrollTags tags={tags} tagsContentContainer={styles.tags} />}
        </View>
        {media && (
          <View style={findLink([media], videoPodcastMimeType) ? styles.play : styles.picture}>
            <MimeView
              key={media.Link}
              isThumbnail
              mimeId={media.Link}
              mimeType={media.MimeType ?? ''}
            />
          </View>
        )}
      </View>
      {summary && (
        <NewsItemContent
          htmlViewHiddenForAccessibility={!`${item.Summary}${item.LeadText}`.includes('<ul>')}
          style={styles.summary}
        >
          {summary}
        </NewsItemContent>
      )}
      {!preview && (
        <ShareAndBookmarks
          {...footer}
          {...(isFlashContent && { showShareAndBookmark: false })}
          item={item}
          style={styles.footer}
        />
      )}
    </Container>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: { flexGrow: 1, padding: 2 * metrics.gridStep },
    panel: { borderRadius: metrics.gridStep, backgroundColor: colors.panel },
    breaking: {
      paddingLeft: 2 * metrics.gridStep - 3,
      borderLeftWidth: 3,
      borderLeftColor: colors.accent,
    },
    head: { flexDirection: 'row', justifyContent: 'space-between' },
    headline: { lineHeight: 22 },
    update: { marginTop: metrics.gridStep / 2 },
    tags: { marginTop: metrics.gridStep },
    picture: { width: '30%' },
    play: { width: '15%' },
    summary: { marginTop: 1.25 * metrics.gridStep },
    // At the bottom of the card, since all cards in a row of a grid have the same height.
    footer: { marginTop: 'auto', paddingTop: 1.5 * metrics.gridStep },
  });
