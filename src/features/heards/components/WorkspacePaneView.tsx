import { ScrollView, StyleSheet, View } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text, type TextProps } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import type { ArticleResponse } from '@/records/articles/types';
import { metrics } from '@/theme/metrics';
import { getHtmlToPlainText } from '@/utils/htmlText';

import { readHeardText } from '../heardText';
import { useHeardPanel, useReaderStop } from '../useHeardPanel';
import { PaneCloseButton } from './PaneCloseButton';

type WorkspacePaneViewProps = {
  item: ArticleResponse;
  onClose: () => void;
};

/** A line that a screen reader stops at; nothing when there is no text. */
const Line = ({ text, ...rest }: TextProps & { text: string }) =>
  text === '' ? null : (
    <Text accessible accessibilityLabel={text} testId={text} {...rest}>
      {text}
    </Text>
  );

/** The article of a heard, beside its list. */
export function WorkspacePaneView({ item, onClose }: WorkspacePaneViewProps) {
  const colors = useAppColors();
  const { body, spoken, timestamp, keyPage, panel } = useHeardPanel(item);
  const onLongPress = useReaderStop();
  const tags = [item.Geography ?? [], item.Commodities ?? []].flat().filter(Boolean);

  return (
    <PanelView
      {...panel}
      animateZoomPress={false}
      onLongPress={onLongPress}
      style={[styles.pane, { borderColor: colors.fadeLine }]}
    >
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <View style={styles.top}>
          <Text
            isBold
            accessibilityLabel={getHtmlToPlainText(item.Headline ?? '')}
            accessibilityRole="header"
            style={styles.headline}
            testId={item.Headline}
            type="header"
          >
            {readHeardText(item.Headline)}
          </Text>
          <View style={styles.close}>
            <PaneCloseButton onPress={onClose} />
          </View>
        </View>
        <Line brandColor="label" numberOfLines={1} text={timestamp} type="small" />
        {tags.length > 0 && <ScrollTags tags={tags} tagsContentContainer={styles.tags} />}
        <Line brandColor="label" text={keyPage} type="small" />
        <Line isBold text={[item.Author ?? []].flat().map(readHeardText).join(', ')} />
        <Line
          accessibilityLabel={spoken}
          brandColor="bodyText"
          style={styles.body}
          text={body}
          type="body"
        />
      </ScrollView>
    </PanelView>
  );
}

const styles = StyleSheet.create({
  pane: { flex: 1, borderWidth: 1 },
  content: { gap: 1.5 * metrics.gridStep, padding: 2 * metrics.gridStep },
  top: { flexDirection: 'row' },
  headline: { flex: 1, lineHeight: 22 },
  close: {
    marginTop: -1.5 * metrics.gridStep,
    marginRight: -1.5 * metrics.gridStep,
  },
  tags: { paddingHorizontal: 0 },
  body: { lineHeight: 21 },
});
