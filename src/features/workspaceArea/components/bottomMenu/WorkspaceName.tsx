import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { showNotice } from '@/features/bookmarks/notices';
import { isValidWorkspaceName } from '@/features/workspace/records';
import {
  getActiveWorkspaceId,
  getActiveWorkspaceName,
  getAllWorkspacesTitles,
  isActiveWorkspaceIsPublic,
} from '@/features/workspace/selectors';
import { renameActiveWorkspace } from '@/features/workspace/slice';
import { useWorkspace } from '@/features/workspace/useWorkspace';
import { useScreenName } from '@/hooks/accessibility/useScreenName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

export const NAME_HEIGHT = 28;

/** The name of the open workspace. A long press renames it, if it is the user's own. */
export function WorkspaceName() {
  const styles = useThemeStyle(styleCreator);
  const dispatch = useDispatch();
  const activeWorkspaceId = useSelector(getActiveWorkspaceId);
  const title = useSelector(getActiveWorkspaceName);
  const takenNames = useSelector(getAllWorkspacesTitles);
  const isPublic = useSelector(isActiveWorkspaceIsPublic);
  const { onRenameClicked } = useWorkspace();
  useScreenName(title);
  if (!activeWorkspaceId) return null;

  function rename(name: string) {
    if (isValidWorkspaceName(name)) {
      dispatch(renameActiveWorkspace({ activeWorkspaceId, name, renameType: 'workspace' }));
    } else showNotice('workspace.dialog.invalidName');
  }

  return (
    <PressArea
      // A keyboard has no long press; it can rename the workspace under "Manage".
      {...(platformName === 'web'
        ? { focusable: false }
        : { accessibilityLabel: title, accessibilityRole: 'text' })}
      accessible
      accessibilityValue={{ text: 'warkspace' }}
      onLongPress={
        isPublic
          ? undefined
          : () => onRenameClicked({ title }, undefined, rename, takenNames, 'workspace')
      }
      style={styles.box}
    >
      <Text isBold numberOfLines={1} style={styles.name} testId={`workspace-name-${title}`}>
        {title}
      </Text>
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    box: {
      justifyContent: 'center',
      maxWidth: 260,
      minHeight: NAME_HEIGHT,
      marginBottom: -1,
      paddingHorizontal: 2 * metrics.gridStep,
      borderWidth: 1,
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      borderColor: colors.border2,
      backgroundColor: colors.filterFill,
    },
    name: { fontSize: 13, lineHeight: 18, color: colors.headText },
  });
