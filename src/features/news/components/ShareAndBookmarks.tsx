import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { ReadOutButton } from '@/features/audible/components/ReadOutButton';
import { ArticleBookmark } from '@/features/bookmarks/components/ArticleBookmark';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useRelativeTimestamp } from '@/hooks/useRelativeTimestamp';
import { useShare } from '@/hooks/useShare';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isDocument } from '@/records/articles/attachments';
import { getPlainText, isBreakingNews } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { shareArticle } from '@/services/share/shareLink';
import { trackArticleAnalyticsUsage } from '@/services/usage/articleEvents';
import type { Palette } from '@/theme/colors';
import { type BottomOffset, metrics } from '@/theme/metrics';

import { CardAttachments } from './CardAttachments';

export type ShareAndBookmarksProps = {
  item: NewsSearchItem;
  hasDate?: boolean;
  showShareAndBookmark?: boolean;
  /** The place of the card, for the usage events. */
  location?: string;
  location_name?: string;
  /** Where the notice about a saved article is shown. */
  notificationPosition?: BottomOffset;
  /** Offers to read the article aloud. */
  showAudio?: boolean;
  onAudioPlay?: (item: NewsSearchItem) => void;
  style?: StyleProp<ViewStyle>;
};

const stampOptions = { prefixFormat: '', useTimezone: true, useUtsOffset: true };

/** The last row of an article's card: its time, and the buttons for its actions. */
export function ShareAndBookmarks({
  item,
  hasDate = true,
  showShareAndBookmark = true,
  location,
  location_name,
  notificationPosition,
  showAudio = false,
  onAudioPlay,
  style,
}: ShareAndBookmarksProps) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const stamp = useRelativeTimestamp(item.UpdatedDate, stampOptions);
  const headline = getPlainText(item.Headline);
  // Regular commentary often repeats a headline.
  const title = [headline, stamp].filter(Boolean).join(', ');

  // Documents can only be downloaded here if the first link is one.
  const attached = isDocument(item.LinkFragment?.[0]) ? item.LinkFragment : undefined;
  const share = useShare(() => {
    void trackArticleAnalyticsUsage('share', item, { widget_type: 'NA', location, location_name });
    return shareArticle({ Id: item.Id, Headline: headline, ContentType: item.ContentType ?? '' });
  }, item);

  return (
    <View style={[styles.row, style]}>
      {hasDate && (
        <Text numberOfLines={2} style={styles.stamp} testId="time-stamp">
          {stamp}
        </Text>
      )}
      {showAudio && (
        <ReadOutButton
          headline={title}
          id={item.Id}
          onPress={() => onAudioPlay?.(item)}
          size={isTablet ? 24 : 20}
        />
      )}
      {showShareAndBookmark && !isBreakingNews(item) && (
        <View style={styles.controls}>
          {attached && (
            <CardAttachments key={item.Id} item={item} links={attached} location={location} />
          )}
          <Icon
            accessibilityLabel="share"
            accessibilityValue={{ text: title }}
            color={styles.icon.color}
            hitSlop={metrics.hitSlopExtraSmall}
            name="Tavrin/share"
            onPress={share}
            size={isTablet ? 24 : 20}
            testId="share-button"
          />
          <ArticleBookmark
            article={{ Id: item.Id, Headline: headline, UpdatedDate: item.UpdatedDate }}
            hitSlop={metrics.hitSlopExtraSmall}
            location={location}
            location_name={location_name}
            notificationPosition={notificationPosition}
            size={isTablet ? 24 : 20}
            title={title}
          />
        </View>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 2.5 * metrics.gridStep,
      minHeight: 24,
    },
    stamp: { flex: 1, fontSize: 12, lineHeight: 16, color: colors.lightGray },
    controls: { flexDirection: 'row', alignItems: 'center', gap: 2.5 * metrics.gridStep },
    icon: { color: colors.label },
  });
