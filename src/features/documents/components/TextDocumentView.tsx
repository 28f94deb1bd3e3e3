import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

import type { PlaceNotes } from '../types';

type TextDocumentViewProps = PlaceNotes & { text: string; title: string };

/** Shows a text as it came. */
export function TextDocumentView({ text, title, getPlace, onRead }: TextDocumentViewProps) {
  const scroller = useRef<ScrollView>(null);

  return (
    <ScrollView
      ref={scroller}
      aria-label={title}
      contentContainerStyle={styles.text}
      onContentSizeChange={() => {
        const { top = 0 } = getPlace() ?? {};
        scroller.current?.scrollTo({ y: top, animated: false });
      }}
      onScroll={({ nativeEvent }) => onRead({ page: 1, top: nativeEvent.contentOffset.y })}
      role="group"
      scrollEventThrottle={160}
      tabIndex={0}
    >
      <Text selectable>{text}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ text: { padding: 2 * metrics.gridStep } });
