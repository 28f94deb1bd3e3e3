import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import type { ArticleData } from '@/features/article/types';
import { MimeView } from '@/features/news/components/MimeView';
import { useRelativeTimestamp } from '@/hooks/useRelativeTimestamp';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { ignoredAttachmentMimeType } from '@/records/articles/attachments';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { Palette } from '@/theme/colors';
import { runningFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

type RelatedNewsProps = {
  items: readonly ArticleData[];
  onPress?: (article: ArticleData) => void;
};

/** Other articles on the subject. */
export function RelatedNews({ items, onPress }: RelatedNewsProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <View style={styles.block} testID="related-news">
      <Text isBold isHeaderView style={styles.title}>
        {t('newsDetails.relatedNews.title')}
      </Text>
      {items.map((article, index) => (
        <RelatedNewsItem
          key={article.Id}
          article={article}
          isLast={index === items.length - 1}
          onPress={onPress}
        />
      ))}
    </View>
  );
}

type RelatedNewsItemProps = Pick<RelatedNewsProps, 'onPress'> & {
  article: ArticleData;
  isLast: boolean;
};

function RelatedNewsItem({ article, isLast, onPress }: RelatedNewsItemProps) {
  const styles = useThemeStyle(styleCreator);
  const stamp = useRelativeTimestamp(article.UpdatedDate);
  const media = article.Properties?.LinkFragments?.find(({ LinkType = '' }) =>
    ignoredAttachmentMimeType.includes(LinkType),
  );

  return (
    <PressArea
      accessibilityRole="button"
      onPress={() => onPress?.(article)}
      style={[styles.row, !isLast && styles.line]}
      testID="related-news-item"
    >
      <View style={media ? styles.textBesideMedia : styles.text}>
        <Text style={styles.headline}>{getPlainText(article.Headline)}</Text>
        <Text brandColor="lightGray" style={styles.stamp} type="small">
          {stamp}
        </Text>
      </View>
      {media && (
        <View style={styles.media}>
          <MimeView isThumbnail mimeId={media.Link} mimeType={media.LinkType ?? ''} />
        </View>
      )}
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    block: { marginTop: 3 * metrics.gridStep },
    title: { fontSize: 16, color: colors.label },
    row: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingVertical: 2 * metrics.gridStep,
    },
    line: { borderBottomWidth: 1, borderBottomColor: colors.border2 },
    text: { width: '100%' },
    textBesideMedia: { width: '70%', paddingRight: 2 * metrics.gridStep },
    headline: { fontSize: 17, lineHeight: 23, ...runningFigures },
    stamp: { marginTop: metrics.gridStep / 2 },
    media: { width: '30%', alignItems: 'flex-end' },
  });
