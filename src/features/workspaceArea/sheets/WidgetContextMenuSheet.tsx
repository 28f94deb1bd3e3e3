import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import type { WidgetConfig } from '@/features/workspace/widgetProps';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t, tName } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { WidgetCommonContextOptions } from '../menus/WidgetCommonContextOptions';

type WidgetContextMenuParams = Pick<WidgetConfig, 'contextMenuComponent'> & {
  /** The kind's title. */
  widgetName: string;
  /** Names of the actions that all kinds have, in display order. */
  workspaceWidgetContextMenuCommonActions: readonly string[];
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceContextMenu]: WidgetContextMenuParams;
  }
}

/** The actions of the active widget: those of its kind, and at the foot those of every kind. */
export function WidgetContextMenuSheet({
  widgetName,
  contextMenuComponent: ContextArea,
  workspaceWidgetContextMenuCommonActions,
  multiOverlay,
  onDismiss,
}: WidgetContextMenuParams & OverlayProps) {
  const dismiss = () => onDismiss();

  return (
    <BottomSheet
      isDismissAllowed
      visible
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={dismiss}
      title={`${t('workspace.widget')}: ${tName(widgetName)}`}
    >
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <View>{ContextArea && <ContextArea onDismiss={dismiss} widgetName={widgetName} />}</View>
        <SafeAreaView edges={['bottom']} style={styles.common}>
          <WidgetCommonContextOptions
            actionItems={workspaceWidgetContextMenuCommonActions}
            onDismiss={dismiss}
          />
        </SafeAreaView>
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'space-between' },
  common: { paddingBottom: 2 * metrics.gridStep },
});
