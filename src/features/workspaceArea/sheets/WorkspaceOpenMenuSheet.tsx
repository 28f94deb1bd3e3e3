import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { FlatList } from '@/components/lists/FlatList';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetTabs } from '@/components/sheets/SheetTabs';
import {
  getMyWorkspacesCompressed,
  getTavrinWorkspacesCompressed,
  isActiveWorkspaceIsPublic,
} from '@/features/workspace/selectors';
import { setWorkspaceActiveByWSIdAndPageId } from '@/features/workspace/slice';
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

/** Lets the user choose a page of his own workspaces or of the public ones. */
export function WorkspaceOpenMenuSheet({ onDismiss, multiOverlay }: OverlayProps) {
  const dispatch = useDispatch();
  const own = useSelector(getMyWorkspacesCompressed);
  const published = useSelector(getTavrinWorkspacesCompressed);
  const isPublicOpen = useSelector(isActiveWorkspaceIsPublic);

  const openPage = (workspaceId: string, pageId: string) => {
    animateNextLayout();
    onDismiss();
    dispatch(setWorkspaceActiveByWSIdAndPageId({ workspaceId, pageId }));
  };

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
          <SafeAreaView edges={['bottom']} style={styles.fill}>
            <FlatList
              data={name === myWorkspaces ? own : published}
              keyField="id"
              renderItem={({ item }) => (
                <WorkspaceMenuExpandableList
                  onPressPageSectionItem={openPage}
                  workspaceItem={item}
                />
              )}
            />
          </SafeAreaView>
        )}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
