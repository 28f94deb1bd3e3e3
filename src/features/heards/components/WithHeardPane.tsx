import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { ArticleResponse } from '@/records/articles/types';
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
    <View style={styles.fill}>
      <View
        accessibilityElementsHidden={isOpen}
        importantForAccessibility={isOpen ? 'no-hide-descendants' : 'auto'}
        style={[styles.fill, isOpen && (isTablet ? styles.narrowed : styles.covered)]}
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

const PANE_WIDTH = 300;
const gap = 2 * metrics.gridStep;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  covered: { opacity: 0 },
  narrowed: { paddingRight: PANE_WIDTH + gap },
  // It ends above the floating buttons, which keep their corner.
  beside: {
    position: 'absolute',
    top: gap,
    right: gap,
    bottom: 11 * metrics.gridStep,
    width: PANE_WIDTH,
  },
  over: { ...StyleSheet.absoluteFill, padding: metrics.gridStep },
});
