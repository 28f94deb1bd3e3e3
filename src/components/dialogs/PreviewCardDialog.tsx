import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHasDeviceNotch } from '@/hooks/device/useHasDeviceNotch';
import { useThemeName } from '@/hooks/useThemeName';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { BottomSheet } from '../sheets/BottomSheet';
import { Dialog } from './Dialog';

export type PreviewCardDialogParams<Props extends object = object> = {
  /** Draws the card, its header included. */
  ScreenComponent: ComponentType<Props & Pick<OverlayProps, 'onDismiss'>>;
  /** Inputs of `ScreenComponent`. The previews of the alert feed are always centred cards. */
  props: Props & { isAlertFeed?: boolean };
  /** A card at the top of the screen, on tablets too. */
  showOnTop?: boolean;
  /** Off for cards that fill the window's width with a frame of their own. */
  showMargins?: boolean;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.PreviewCardDialog]: PreviewCardDialogParams;
  }
}

/** The overlay that previews something as a card, or on tablets as a sheet at the side. */
export function PreviewCardDialog<Props extends object>({
  ScreenComponent,
  props,
  showOnTop = false,
  showMargins = true,
  ...overlay
}: PreviewCardDialogParams<Props> & OverlayProps) {
  const { visible, onDismiss } = overlay;
  const { isAlertFeed = false } = props;
  const window = useWindowDimensions();
  const theme = useThemeName();
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  const hasNotch = useHasDeviceNotch();

  const content = <ScreenComponent {...props} onDismiss={onDismiss} />;

  if (isTablet && !showOnTop && !isAlertFeed) {
    return (
      <BottomSheet {...overlay} withCloseButton theme={theme} title={t('previewCard.title')}>
        {content}
        <View style={styles.sheetEnd} />
      </BottomSheet>
    );
  }

  const marginWidth = showMargins ? 4 * metrics.gridStep : 0;
  const feedWidth = isTablet
    ? (window.width * AppConstants.TABLET_PREVIEW_WINDOW_WIDTH_PERCENT) / 100
    : window.width - marginWidth;
  const notchWidth = isLandScape && hasNotch ? 12 * metrics.gridStep : 0;
  // What the dialog leaves free above the card, and its frame.
  const maxHeight = window.height - 14 * metrics.gridStep;

  return (
    <Dialog
      containerStyle={!showMargins && styles.bare}
      customWidth={isAlertFeed ? feedWidth - notchWidth : window.width - marginWidth}
      isLandScapeMargin={isAlertFeed}
      onDismiss={() => onDismiss()}
      onPressOut={() => onDismiss()}
      visible={visible}
      withKeyboardAvoidingView={false}
      wrapperStyle={showOnTop && styles.onTop}
    >
      {isAlertFeed && isLandScape && !isTablet ? (
        <ScrollView style={{ maxHeight }}>{content}</ScrollView>
      ) : (
        content
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  sheetEnd: { height: 30 },
  bare: { padding: 0, borderRadius: 0, backgroundColor: 'transparent' },
  onTop: { justifyContent: 'flex-start' },
});
