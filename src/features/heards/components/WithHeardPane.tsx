import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ArticleResponse } from '@/features/news/types';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { metrics } from '@/theme/metrics';

import { WorkspacePaneView } from './WorkspacePaneView';

type WithHeardPaneProps = {
  /** The open article, if any. */
  paneContent?: ArticleResponse;
  onPanelClose: () => void;
  children: ReactNode;
};

/** A list with the article of one of its heards: beside it, or over it where there is no room. */
export function WithHeardPane({ paneContent, onPanelClose, children }: WithHeardPaneProps) {
  const { isTablet } = useTabletContext();
  const isOpen = paneContent !== undefined;

  return (
    <View style={styles.row}>
      <View
        accessibilityElementsHidden={isOpen}
        importantForAccessibility={isOpen ? 'no-hide-descendants' : 'auto'}
        style={[styles.list, isOpen && !isTablet && styles.covered]}
      >
        {children}
      </View>
      {isOpen && (
        <View style={isTablet ? styles.beside : styles.over}>
          <WorkspacePaneView key={paneContent.Id} item={paneContent} onClose={onPanelClose} />
        </View>
      )}
    </View>
  );
}

const gap = 2 * metrics.gridStep;

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  list: { flex: 1 },
  covered: { opacity: 0 },
  beside: { flex: 0.3, minWidth: 280, paddingVertical: gap, paddingRight: gap },
  over: { ...StyleSheet.absoluteFill, padding: metrics.gridStep },
});
