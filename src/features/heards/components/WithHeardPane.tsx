import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { isStepBack } from '@/hub/isStepBack';
import { metrics } from '@/theme/metrics';

import type { HeardPane } from '../useHeardArticle';
import { AwaitedPaneView } from './AwaitedPaneView';
import { WorkspacePaneView } from './WorkspacePaneView';

type WithHeardPaneProps = {
  /** Absent while nothing is open. */
  pane?: HeardPane;
  onPanelClose: () => void;
  children: ReactNode;
};

/** A list with the article of one of its heards: beside it, or over it where there is no room. */
export function WithHeardPane({ pane, onPanelClose, children }: WithHeardPaneProps) {
  const { isTablet } = useTabletContext();
  const isOpen = pane !== undefined;

  const navigation = useNavigation();
  usePreventRemove(isOpen && !isTablet, ({ data: { action } }) => {
    onPanelClose();
    // Only a step back is meant for the article.
    if (!isStepBack(action)) navigation.dispatch(action);
  });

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
          {pane.article ? (
            <WorkspacePaneView key={pane.article.Id} item={pane.article} onClose={onPanelClose} />
          ) : (
            <AwaitedPaneView error={pane.error} onClose={onPanelClose} onRetry={pane.onRetry} />
          )}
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
