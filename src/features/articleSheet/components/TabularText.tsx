import type { AnyNode } from 'domhandler';
import { parseDocument } from 'htmlparser2';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

const lineTags = new Set(['br', 'div', 'li', 'p', 'tr']);

/** The text of a page of figures, which is laid out by its blanks and line breaks. */
export function readPreformatted(html: string): string {
  const read = (nodes: readonly AnyNode[]): string =>
    nodes
      .map((node) => {
        if (node.type === 'text') return node.data;
        if (!('children' in node && 'name' in node)) return '';
        if (node.name === 'img') return '%image%';
        return read(node.children) + (lineTags.has(node.name) ? '\n' : '');
      })
      .join('');
  return read(parseDocument(html).children).replace(/\r\n?/g, '\n').trimEnd();
}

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
      <Text style={styles.text}>{readPreformatted(html)}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, marginTop: 2 * metrics.gridStep },
  text: {
    fontFamily: isIOS ? 'Menlo' : 'monospace',
    fontSize: 12,
    lineHeight: 20,
  },
});
