import { StyleSheet } from 'react-native';

import { colors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

/** The least height of a sheet's header; other headers inside sheets keep to it. */
export const HEADER_MIN_HEIGHT = 48;

/** How far a drag upwards lifts a sheet above its resting place. */
export const MAX_LIFT = 15;

/** On tablets, sheets cover this much of the window at its right edge. */
export const SIDE_SHEET_WIDTH = 443;

const RADIUS = 12;

export const bottomSheetStyles = (palette: Palette) => {
  const isDark = palette === colors.dark;
  return StyleSheet.create({
    root: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
    aside: { display: 'none' },
    panel: { backgroundColor: isDark ? colors.dark.panel : colors.white },
    bottomPanel: {
      width: '100%',
      height: '99%',
      borderTopLeftRadius: RADIUS,
      borderTopRightRadius: RADIUS,
    },
    gap: { width: 'auto', marginHorizontal: 16 },
    /** On a phone it leaves a strip of the scrim, which closes it. */
    sidePanel: {
      alignSelf: 'flex-end',
      width: SIDE_SHEET_WIDTH,
      maxWidth: '90%',
      height: '100%',
      maxHeight: '100%',
    },
    /** Shows under a panel that has been lifted. */
    underPanel: { position: 'absolute', right: 0, bottom: -MAX_LIFT, left: 0, height: MAX_LIFT },
    loader: { flex: 1 },
    inline: { flex: 1 },

    header: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: HEADER_MIN_HEIGHT,
      paddingHorizontal: 3 * metrics.gridStep,
      paddingVertical: metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: isDark ? 'rgba(255,255,255,0.1)' : 'rgba(0,0,0,0.1)',
    },
    headerBelowHandle: { paddingTop: 12 },
    tallHeader: { minHeight: 60 },
    handleArea: { position: 'absolute', top: 0, alignSelf: 'center', padding: 4 },
    handle: { width: 32, height: 5, borderRadius: 4, backgroundColor: colors.dark.label },
    leftClose: { position: 'absolute', left: 16 },
    rightClose: { position: 'absolute', right: 16 },
    title: { fontSize: 16, textAlign: 'center', color: isDark ? colors.white : colors.black },
    titleBetweenButtons: { marginHorizontal: 4 * metrics.gridStep },
    // The longest text of the button is the Portuguese one.
    titleBesideText: { marginHorizontal: 10 * metrics.gridStep },
    startTitle: { alignSelf: 'flex-start', marginTop: metrics.gridStep },
    subTitle: { fontSize: 12, textAlign: 'center', color: isDark ? colors.white : colors.black },
    startSubTitle: { alignSelf: 'stretch', textAlign: 'left' },
    action: { position: 'absolute', right: 8, padding: metrics.gridStep },
    actionText: { fontSize: 16, color: palette.link },
  });
};
