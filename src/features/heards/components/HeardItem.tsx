import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text, type TextProps } from '@/components/text/Text';
import { NewsItemContent } from '@/features/news/components/NewsItemContent';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { useHeardPanel, useReaderStop } from '../useHeardPanel';

type HeardItemProps = {
  item: HeardRecord;
  style?: StyleProp<ViewStyle>;
  bodyContainerStyle?: StyleProp<ViewStyle>;
  /** The props of each paragraph of the body. */
  bodyTextProps?: TextProps;
};

/** It has nothing to press, but the keyboard needs a stop in each row to move down the list. */
const keyboardStop = platformName === 'web' && ({ role: 'article', tabIndex: 0 } as const);

/** A complete heard. Memoised, because every new heard moves all rows below it. */
export const HeardItem = memo(function HeardItem({
  item,
  style,
  bodyContainerStyle,
  bodyTextProps,
}: HeardItemProps) {
  const styles = useThemeStyle(styleCreator);
  const { body, timestamp, panel } = useHeardPanel(item);
  const onLongPress = useReaderStop();
  const tags = [...item.Geography, ...item.Commodity];

  return (
    <PanelView
      {...panel}
      {...keyboardStop}
      animateZoomPress={false}
      onLongPress={onLongPress}
      style={[styles.card, style]}
    >
      <NewsItemContent
        style={bodyContainerStyle}
        textProps={{ ...bodyTextProps, style: [styles.body, bodyTextProps?.style] }}
      >
        {body ? item.Body : item.Headline}
      </NewsItemContent>
      <Text brandColor="label" numberOfLines={1} type="small">
        {timestamp}
      </Text>
      {tags.length > 0 && <ScrollTags tags={tags} tagsContentContainer={styles.tags} />}
    </PanelView>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: { gap: metrics.gridStep, padding: 2 * metrics.gridStep },
    body: { fontSize: 14, lineHeight: 20, color: colors.headText },
    body_$tablet: { fontSize: 18, lineHeight: 24, color: colors.headText },
    tags: { paddingHorizontal: 0 },
  });
