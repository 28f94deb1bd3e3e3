import { StyleSheet } from 'react-native';

import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

const RADIUS = metrics.gridStep;

/** Cuts a title after a number of characters, never inside one. */
export function shorten(title: string, limit: number) {
  const characters = [...title];
  return characters.length > limit ? `${characters.slice(0, limit).join('')}...` : title;
}

/** The frame around a widget, on its card and in full view: folder tabs on a panel. */
export const frameStyles = (colors: Palette) =>
  StyleSheet.create({
    frame: {
      flex: 1,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: RADIUS,
      borderColor: colors.border2,
      backgroundColor: colors.panel,
    },
    header: { backgroundColor: colors.fill },
    /** Lies below the tabs, so that the selected one is connected with the body. */
    headerLine: {
      position: 'absolute',
      right: 0,
      bottom: 0,
      left: 0,
      height: 1,
      backgroundColor: colors.border2,
    },
    headerRow: { flexDirection: 'row', alignItems: 'center', height: metrics.tabBarHeight },
    tab: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-end',
      height: 48,
      marginRight: metrics.gridStep / 2,
      borderWidth: 1,
      borderTopLeftRadius: RADIUS,
      borderTopRightRadius: RADIUS,
      borderColor: colors.border2,
      backgroundColor: colors.background,
    },
    selectedTab: { borderBottomColor: colors.panel, backgroundColor: colors.panel },
    tabText: { fontSize: 14, color: colors.label },
    selectedTabText: { color: colors.headText },
    body: { flex: 1, overflow: 'hidden' },
  });
