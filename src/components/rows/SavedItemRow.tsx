import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { metrics } from '@/theme/metrics';

import { ContextMenuIconButton } from '../buttons/ContextMenuIconButton';
import { EditableListItem } from './EditableListItem';
import { PanelView } from './PanelView';

type SavedItemRowProps = {
  /** Read as the name of the row's controls. */
  name: string;
  /** Shows the delete button and the drag handle in place of the menu. */
  isEditing: boolean;
  /** Starts to drag the row. */
  drag?: () => void;
  onPress?: () => void;
  onMenuPress: () => void;
  onDelete: () => void;
  /** Adds a pencil while editing. */
  onEdit?: () => void;
  children: ReactNode;
  style?: ViewStyle;
};

/** The row of something that the user has saved. */
export function SavedItemRow({
  name,
  isEditing,
  drag,
  onPress,
  onMenuPress,
  onDelete,
  onEdit,
  children,
  style,
}: SavedItemRowProps) {
  const { isOfflineMode } = useOfflineModeInfo();

  return (
    <EditableListItem
      editMode={isEditing && Boolean(onEdit)}
      isChildrenAccessibile={false}
      isParentAccessible={false}
      itemDescription={name}
      leftIcon={isEditing ? 'Tavrin/trash' : null}
      onDelete={onDelete}
      onEditPress={onEdit}
      onReorder={isEditing ? drag : undefined}
      style={styles.row}
    >
      <PanelView animateZoomPress={false} onPress={onPress} style={[styles.panel, style]}>
        <View style={styles.content}>{children}</View>
        <ContextMenuIconButton
          handleContextPress={isEditing || isOfflineMode ? undefined : onMenuPress}
          name={name}
        />
      </PanelView>
    </EditableListItem>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: metrics.gridStep },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * metrics.gridStep,
    minHeight: 7 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingVertical: 1.5 * metrics.gridStep,
  },
  content: { flex: 1 },
});
