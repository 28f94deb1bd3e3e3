import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useThemeName } from '@/hooks/useThemeName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import type { WithoutHostProps } from '@/hub/overlays';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { BottomSheet, type BottomSheetProps } from '../sheets/BottomSheet';
import { GridInfo, type GridInfoProps } from './GridInfo';

export type GridInfoSheetProps = BottomSheetProps & Pick<GridInfoProps, 'header' | 'footer'>;

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.GridInfo]: WithoutHostProps<GridInfoSheetProps>;
  }
}

/** The notes of a price grid in full, read beside the grid on a phone that is held sideways. */
export function GridInfoSheet({ header, footer, ...sheet }: GridInfoSheetProps) {
  const styles = useThemeStyle(styleCreator);
  const themeName = useThemeName();
  const { lockToLandscape, unlockAllOrientations } = useOrientationContext();
  const { visible } = sheet;

  useEffect(() => {
    if (!visible) return;
    lockToLandscape();
    return unlockAllOrientations;
  }, [visible, lockToLandscape, unlockAllOrientations]);

  return (
    <BottomSheet
      {...sheet}
      contentContainerStyle={styles.content}
      isGapScreen
      renderHeaderContent={() => <Icon name="Tavrin/i_icon" size={24} style={styles.icon} />}
      theme={themeName}
      withCloseButton
    >
      <ScrollView contentContainerStyle={styles.notes}>
        <GridInfo footer={footer} header={header} independent />
      </ScrollView>
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    content: { backgroundColor: colors.panel },
    icon: { color: colors.label },
    notes: {
      paddingHorizontal: 2 * metrics.gridStep,
      paddingTop: 2 * metrics.gridStep,
      paddingBottom: 4 * metrics.gridStep,
    },
  });
