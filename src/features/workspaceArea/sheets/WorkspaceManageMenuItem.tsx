import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { Input } from '@/components/inputs/Input';
import { Icon } from '@/components/pictures/Icon';
import { configService } from '@/config/configService';
import { isValidWorkspaceName } from '@/features/workspace/records';
import { getActiveWorkspaceId, getLoaderByTypeAndWSId } from '@/features/workspace/selectors';
import { deleteWorkspaceById } from '@/features/workspace/slice';
import { LoaderType } from '@/features/workspace/types';
import { useWorkspace } from '@/features/workspace/useWorkspace';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

export function findNameError(text: string): string | undefined {
  if (!text.trim()) return t('workspace.manageWidget.namePlaceholder');
  return isValidWorkspaceName(text) ? undefined : t('workspace.dialog.invalidName');
}

type WorkspaceManageMenuItemProps = {
  workspaceId: string;
  /** The text of its field. */
  text: string;
  error?: string;
  onWsNameChanged: (text: string) => void;
};

/** The name of a workspace in a field. All workspaces except the open one can be deleted. */
export function WorkspaceManageMenuItem({
  workspaceId,
  text,
  error,
  onWsNameChanged,
}: WorkspaceManageMenuItemProps) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { onDeleteClicked } = useWorkspace();
  const isOpen = useSelector(getActiveWorkspaceId) === workspaceId;
  const isDeleting = useSelector(getLoaderByTypeAndWSId(workspaceId, LoaderType.Delete));
  const isMarking = useSelector(getLoaderByTypeAndWSId(workspaceId, LoaderType.Favourite));

  const remove = () => dispatch(deleteWorkspaceById(workspaceId));

  return (
    <View style={styles.row}>
      <View style={styles.action}>
        {isDeleting && <Loader />}
        {!isDeleting && !isOpen && (
          <Icon
            accessibilityLabel={`Delete  ${text}`}
            color={colors.accent}
            disabled={isMarking}
            hitSlop={metrics.hitSlopSmall}
            name="Tavrin/trash"
            onPress={() => onDeleteClicked({ title: text }, undefined, remove, true, 'workspace')}
            size={22}
            testId="delete-workspace-button"
          />
        )}
      </View>
      <Input
        errorWhenFocused
        autoBlur={false}
        disabled={isDeleting || isMarking}
        error={error}
        maxLength={configService.getSettings().workspace_max_name_length}
        onCancelPress={(field) => field.blur()}
        onChangeText={onWsNameChanged}
        placeholder={t('workspace.manageWidget.namePlaceholder')}
        style={styles.field}
        testID="workspace-edit"
        value={text}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingRight: 2 * metrics.gridStep,
    paddingBottom: 1.5 * metrics.gridStep,
  },
  // As high as the field, without the error text below it.
  action: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 7 * metrics.gridStep,
    height: 58,
  },
  field: { flex: 1 },
});
