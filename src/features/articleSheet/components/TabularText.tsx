import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { NewsItemContent } from '@/features/news/components/NewsItemContent';
import { metrics } from '@/theme/metrics';
import { replaceImageTagSigns } from '@/utils/htmlText';

type TabularTextProps = {
  html: string;
  contentRendered: () => void;
  /** Called at each touch, so that the page is not turned while the figures move. */
  onTouchTable: (isInsideTable: boolean) => void;
};

/** A page of figures in columns of equal width, the traditional format of news wires. */
export function TabularText({ html, contentRendered, onTouchTable }: TabularTextProps) {
  const report = useEffectEvent(contentRendered);
  useEffect(() => {
    if (html) report();
  }, [html]);

  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      // On Android a touch that moves the figures is cancelled, and never ends.
      onTouchCancel={() => onTouchTable(false)}
      onTouchEnd={() => onTouchTable(false)}
      onTouchStart={() => onTouchTable(true)}
      style={styles.scroller}
      testID="tabular-body"
    >
      <NewsItemContent tagStyle={tagStyle} textProps={textProps}>
        {`<pre>${replaceImageTagSigns(html, '%image%')}</pre>`}
      </NewsItemContent>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, marginTop: 2 * metrics.gridStep },
  text: { fontSize: 12, lineHeight: 20 },
});

const textProps = { style: styles.text };
const tagStyle = { pre: styles.text };
