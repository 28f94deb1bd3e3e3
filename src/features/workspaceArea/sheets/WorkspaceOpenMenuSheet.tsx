import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { FlatList } from '@/components/lists/FlatList';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetTabs } from '@/components/sheets/SheetTabs';
import { leavePrice } from '@/features/workspace/leavePrice';
import {
  getActiveWorkspaceId,
  getActiveWorkspacePageID,
  getMyWorkspacesCompressed,
  getTavrinWorkspacesCompressed,
  hasUnsavedChanges,
  isActiveWorkspaceIsPublic,
} from '@/features/workspace/selectors';
import { setWorkspaceActiveByWSIdAndPageId } from '@/features/workspace/slice';
import type { CompressedWorkspace } from '@/features/workspace/types';
import { useFreshWorkspaces } from '@/features/workspace/useFreshWorkspaces';
import { useWorkspace } from '@/features/workspace/useWorkspace';
import { type Overlays, WS_MENU_TABS } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { animateNextLayout } from '@/platform/drawing/animateNextLayout';

import { WorkspaceMenuExpandableList } from './WorkspaceMenuExpandableList';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceOpenMenu]: undefined;
  }
}

const { myWorkspaces, tavrinWorkspaces } = WS_MENU_TABS;

type WorkspaceOpenMenuContentProps = {
  workspaceData: CompressedWorkspace[];
  onDismiss: () => void;
};

function WorkspaceOpenMenuContent({ workspaceData, onDismiss }: WorkspaceOpenMenuContentProps) {
  const dispatch = useDispatch();
  const { onReturnClicked } = useWorkspace();
  const openWorkspaceId = useSelector(getActiveWorkspaceId);
  const openPageId = useSelector(getActiveWorkspacePageID);
  const isUnsaved = useSelector(hasUnsavedChanges);

  const openPage = (workspaceId: string, pageId: string) => {
    const open = (isAsSaved: boolean) =>
      dispatch(setWorkspaceActiveByWSIdAndPageId({ workspaceId, pageId, isAsSaved }));
    const isOpen = workspaceId === openWorkspaceId && pageId === openPageId;
    animateNextLayout();
    onDismiss();
    if (isOpen && isUnsaved) onReturnClicked(() => open(true));
    else leavePrice(() => open(false));
  };

  return (
    <SafeAreaView edges={['bottom']} style={styles.fill}>
      <FlatList
        data={workspaceData}
        keyField="id"
        renderItem={({ item }) => (
          <WorkspaceMenuExpandableList onPressPageSectionItem={openPage} workspaceItem={item} />
        )}
      />
    </SafeAreaView>
  );
}

/** Lets the user choose a page of an own workspace or of a public one. */
export function WorkspaceOpenMenuSheet({ onDismiss, multiOverlay }: OverlayProps) {
  const own = useSelector(getMyWorkspacesCompressed);
  const published = useSelector(getTavrinWorkspacesCompressed);
  const isPublicOpen = useSelector(isActiveWorkspaceIsPublic);
  useFreshWorkspaces();

  return (
    <BottomSheet
      visible
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={() => onDismiss()}
      title={t('workspace.openWidget.drawerTitle')}
    >
      <SheetTabs
        initialName={isPublicOpen ? tavrinWorkspaces : myWorkspaces}
        labels="workspace.tabsMenu"
        names={[myWorkspaces, tavrinWorkspaces]}
        renderTab={(name) => (
          <WorkspaceOpenMenuContent
            onDismiss={() => onDismiss()}
            workspaceData={name === myWorkspaces ? own : published}
          />
        )}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
