import { StyleSheet, View } from 'react-native';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import { type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type ActionPanelProps = {
  /** Names of the wanted rows, in display order. */
  actionItems: readonly string[];
  rows: MenuRows;
};

/** Rows of a widget's actions on a rounded panel; nothing without any. */
export function ActionPanel({ actionItems, rows }: ActionPanelProps) {
  const styles = useThemeStyle(styleCreator);
  const linkItems = pickMenuRows(actionItems, rows);
  if (linkItems.length === 0) return null;

  return (
    <View style={styles.panel}>
      <ContextMenuScreenCompView
        linkItems={linkItems}
        useDefaultListStyle={false}
        viewStyle={styles.list}
      />
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    panel: {
      overflow: 'hidden',
      marginTop: 2 * metrics.gridStep,
      marginHorizontal: metrics.gridStep,
      borderRadius: 12,
      backgroundColor: colors.background,
    },
    // Hides the line below the last row.
    list: { marginBottom: -1 },
  });
