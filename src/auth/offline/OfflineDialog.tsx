import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ActionButton, type ActionButtonProps } from '@/components/buttons/ActionButton';
import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Dialog, type DialogProps } from '@/components/dialogs/Dialog';
import { Text } from '@/components/text/Text';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import type { Overlays } from '@/hub/names';
import type { WithoutHostProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type OfflineDialogProps = DialogProps & {
  onDismiss: () => void;
  onOfflinePress: () => void;
  /** Called with a function that shows or hides the loader. */
  onRefreshPress: (setPending: (isPending: boolean) => void) => void;
  /** Called when the dialog is closed without either. */
  onLeave?: () => void;
};

const TABLET_WIDTH = 472;

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.OfflineDialog]: WithoutHostProps<OfflineDialogProps>;
  }
}

/** Offers to go on without a connection. */
export function OfflineDialog({
  onDismiss,
  onOfflinePress,
  onRefreshPress,
  onLeave,
  ...dialog
}: OfflineDialogProps) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const [isPending, setPending] = useState(false);
  // Otherwise it would lie over content that has come with the network.
  useTopic('connection-found', onDismiss);

  const continueOffline: ActionButtonProps = {
    title: t('offlineDialog.continueOfflineButton'),
    use: ActionButtonUse.Secondary,
    testId: 'offline-dialog-continue',
    onPress: () => {
      onDismiss();
      onOfflinePress();
    },
  };
  const refresh: ActionButtonProps = {
    title: t('offlineDialog.refreshButton'),
    testId: 'offline-dialog-refresh',
    disabled: isPending,
    loading: isPending,
    onPress: () => {
      onDismiss();
      onRefreshPress(setPending);
    },
  };
  const buttons = isTablet ? [refresh, continueOffline] : [continueOffline, refresh];

  return (
    <Dialog
      {...dialog}
      customWidth={isTablet ? TABLET_WIDTH : undefined}
      onDismiss={() => {
        onDismiss();
        onLeave?.();
      }}
      title={t('offlineDialog.title')}
    >
      <Text style={styles.message} type="header">
        {t('offlineDialog.message')}
      </Text>
      {t('offlineDialog.messageBullets').map((bullet) => (
        <View key={bullet} style={styles.row}>
          <View style={styles.bullet} />
          <Text brandColor="bodyText" style={styles.rowText}>
            {bullet}
          </Text>
        </View>
      ))}
      <View style={styles.buttons}>
        {buttons.map((button) => (
          <ActionButton
            {...button}
            key={button.title}
            containerStyle={styles.button}
            textStyle={styles.buttonText}
            type={ActionButtonType.Danger}
          />
        ))}
      </View>
    </Dialog>
  );
}

const BULLET_SIZE = 4;
const LINE_HEIGHT = 20;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    message: { marginVertical: 2 * metrics.gridStep, lineHeight: 22 },
    row: { flexDirection: 'row', marginBottom: metrics.gridStep },
    rowText: { flex: 1, lineHeight: LINE_HEIGHT },
    bullet: {
      width: BULLET_SIZE,
      height: BULLET_SIZE,
      marginTop: (LINE_HEIGHT - BULLET_SIZE) / 2,
      marginRight: 1.5 * metrics.gridStep,
      borderRadius: BULLET_SIZE / 2,
      backgroundColor: colors.bodyText,
    },
    buttons: { flexDirection: 'row', gap: 1.5 * metrics.gridStep, marginTop: 2 * metrics.gridStep },
    buttons_$tablet: { gap: 1.5 * metrics.gridStep, marginTop: 2 * metrics.gridStep },
    button: { paddingHorizontal: metrics.gridStep },
    button_$tablet: { flex: 0 },
    buttonText: { textAlign: 'center' },
  });
