import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { useStateForCachableItem } from '@/auth/offline/useStateForCachableItem';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import { hasCachedArticle } from '@/features/article/selectors';
import { ArticleBookmark } from '@/features/bookmarks/components/ArticleBookmark';
import { useIsNarrowPhone } from '@/hooks/context/useIsNarrowPhone';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';
import { ignoredAttachmentMimeType } from '@/records/articles/attachments';
import { getPlainText, getSpokenText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { getUpdateInfoListView } from '@/records/articles/updateInfo';
import { altViewTags } from '@/records/facets/newsFacets';
import type { Palette } from '@/theme/colors';
import { type BottomOffset, metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';
import { STANDARD_SCREEN_WIDTH, width as windowWidth } from '@/utils/scale';

import { MimeView } from './MimeView';
import { getItemSymbols, getWrittenContentSummary, transformHeadline } from './writtenContentTexts';

export type WrittenContentItemProps = {
  item: NewsSearchItem;
  onPress?: (event: GestureResponderEvent) => void;
  onLongPress?: (event: GestureResponderEvent) => void;
  /** Makes the card no higher than its texts. */
  isMiniView?: boolean;
  /** Screen readers do not read the summary. */
  hideContent?: boolean;
  rootViewType?: 'Panel' | 'TouchableOpacity' | 'View';
  /** Where the notice about a saved article is shown. */
  notificationPosition?: BottomOffset;
  /** Makes the whole card one stop of the screen reader. */
  isParentAccessibile?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

const containers = { Panel: PressArea, TouchableOpacity: PressArea, View };

const stampOptions = { prefixFormat: '', useTimezone: true, useUtsOffset: true };

/** With more key pages than this, only some are shown. */
const MANY_PAGES = 4;

function getPagesLength(isPortrait: boolean) {
  if (!isPortrait) return isIOS ? 50 : 40;
  return isIOS && windowWidth > STANDARD_SCREEN_WIDTH ? 45 : 25;
}

/** One article in a widget of the workspace: its headline over a line of facts. */
export const WrittenContentItem = memo(function WrittenContentItem({
  item,
  onPress,
  onLongPress,
  isMiniView = false,
  hideContent = false,
  rootViewType = 'Panel',
  isParentAccessibile = false,
  notificationPosition,
  containerStyle,
}: WrittenContentItemProps) {
  const styles = useThemeStyle(styleCreator);
  const { isPortrait } = useOrientationContext();
  const offline = useStateForCachableItem(item.Id, hasCachedArticle);
  const stamp = useDateFormatByCulture(item.UpdatedDate, stampOptions);

  const headline = getPlainText(item.Headline);
  const { symbols, symbolsLength } = getItemSymbols(item);
  const pages =
    symbolsLength > MANY_PAGES
      ? transformHeadline(symbols.trim(), getPagesLength(isPortrait))
      : symbols;
  const isAltView = altViewTags.includes(item.ContentType ?? '');
  const contentType = isAltView ? ContentType.AltView : (item.ContentType ?? '');
  const media = item.LinkFragment?.find(({ LinkType = '' }) =>
    ignoredAttachmentMimeType.includes(LinkType),
  );

  // In a card on the narrowest phones, a picture would leave no room for a date.
  const hasRoomForMedia = !useIsNarrowPhone() || !isMiniView;

  const updated = getUpdateInfoListView(item).updateType ? 'Updated' : '';
  const summary = getSpokenText(getWrittenContentSummary(item, hideContent) ?? '');

  const Container = containers[rootViewType];
  return (
    <Container
      accessibilityLabel={`${headline}, ${updated}, ${summary},${stamp}`}
      accessible={isParentAccessibile}
      disabled={offline.disabled}
      importantForAccessibility="no"
      onLongPress={onLongPress}
      onPress={onPress}
      style={[
        styles.card,
        rootViewType === 'Panel' && styles.panel,
        !isMiniView && styles.stretched,
        containerStyle,
        offline.style,
      ]}
      testID="news-item-container"
    >
      <View style={styles.text}>
        <Text
          accessibilityHint={AppConstants.DOUBLE_TAP_TO_ACTIVATE}
          accessibilityLabel={headline}
          accessibilityRole="header"
          isBold
          numberOfLines={2}
          testId="news-item"
        >
          {transformHeadline(headline.trim(), isPortrait ? 100 : 120)}
        </Text>
        <Text style={styles.description} testId="time-stamp">
          {`${contentType} ${pages} ${stamp}`}
        </Text>
      </View>
      {media && hasRoomForMedia && (
        <View style={styles.media}>
          <MimeView
            key={media.Link}
            isThumbnail
            mimeId={media.Link}
            mimeType={media.LinkType ?? ''}
          />
        </View>
      )}
      <ArticleBookmark
        article={{ Id: item.Id, Headline: headline, UpdatedDate: item.UpdatedDate }}
        hitSlop={metrics.hitSlopExtraSmall}
        notificationPosition={notificationPosition}
        style={styles.bookmark}
        testId="writtenContent-item-bookmark-button"
        title={`${headline}, ${stamp}`}
      />
    </Container>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: { flexDirection: 'row', padding: 1.5 * metrics.gridStep },
    panel: { borderRadius: metrics.gridStep, backgroundColor: colors.panel },
    stretched: { flexGrow: 1 },
    text: { flex: 1 },
    description: {
      marginTop: metrics.gridStep / 2,
      fontSize: 12,
      lineHeight: 16,
      color: colors.lightGray,
    },
    media: { width: '30%', marginLeft: metrics.gridStep, alignItems: 'flex-end' },
    bookmark: { marginLeft: 1.5 * metrics.gridStep },
  });
