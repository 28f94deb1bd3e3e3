import { StyleSheet, View } from 'react-native';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Dialog, type DialogProps } from '@/components/dialogs/Dialog';
import { TABLET_DIALOG_WIDTH } from '@/components/dialogs/PromptDialog';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type ButtonDialogParams = Omit<DialogProps, 'visible' | 'onDismiss' | 'children'> & {
  saveWorkspaceCallback?: () => void;
  saveAsWorkspaceCallback?: () => void;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ButtonDialog]: ButtonDialogParams;
  }
}

/** Asks whether to replace the stored workspace or save a new one. */
export function ButtonDialog({
  saveWorkspaceCallback,
  saveAsWorkspaceCallback,
  onDismiss,
  ...dialog
}: ButtonDialogParams & OverlayProps) {
  const { isTablet } = useTabletContext();

  // Closes first, so that a dialog opened by the choice can replace it.
  const choose = (callback?: () => void) => () => {
    onDismiss();
    callback?.();
  };

  return (
    <Dialog
      customWidth={isTablet ? TABLET_DIALOG_WIDTH : undefined}
      {...dialog}
      onDismiss={() => onDismiss()}
    >
      <View style={styles.row}>
        <ActionButton
          accessibilityLabel="save"
          onPress={choose(saveWorkspaceCallback)}
          testId="save-button"
          textStyle={styles.text}
          title={t('workspace.saveDialog.save')}
          type={ActionButtonType.Danger}
        />
      </View>
      <View style={[styles.row, styles.second]}>
        <ActionButton
          accessibilityLabel="save as new workspace"
          onPress={choose(saveAsWorkspaceCallback)}
          testId="save-as-new-workspace-button"
          textStyle={styles.text}
          title={t('workspace.saveDialog.saveNew')}
          type={ActionButtonType.Danger}
          use={ActionButtonUse.Secondary}
        />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  second: { marginTop: 2 * metrics.gridStep },
  text: { fontSize: 16 },
});
