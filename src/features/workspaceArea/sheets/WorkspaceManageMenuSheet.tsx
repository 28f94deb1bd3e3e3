import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetTabs } from '@/components/sheets/SheetTabs';
import { getCommonWSLoader } from '@/features/workspace/selectors';
import { MANAGE_APPLY_LOADER } from '@/features/workspace/types';
import { useFreshWorkspaces } from '@/features/workspace/useFreshWorkspaces';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { type Overlays, WS_MENU_TABS } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { colors } from '@/theme/colors';

import { WorkspaceManageMenuContent } from './WorkspaceManageMenuContent';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceManageMenu]: undefined;
  }
}

/** Creates, renames and deletes the user's workspaces. */
export function WorkspaceManageMenuSheet({ onDismiss, multiOverlay }: OverlayProps) {
  const isApplying = useSelector(getCommonWSLoader(MANAGE_APPLY_LOADER));
  const isSetAside = useIsSetAside();
  useFreshWorkspaces();

  return (
    <>
      <BottomSheet
        isDismissAllowed
        visible
        withCloseButton
        multiOverlay={multiOverlay}
        onDismiss={() => onDismiss()}
        title={t('workspace.manageWidget.drawerTitle')}
      >
        <SheetTabs
          labels="workspace.tabsMenu"
          names={[WS_MENU_TABS.myWorkspaces]}
          renderTab={() => <WorkspaceManageMenuContent />}
        />
      </BottomSheet>
      {isApplying && !isSetAside && (
        <View style={styles.cover}>
          <Loader color={colors.white} size="large" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    backgroundColor: colors.scrimFade,
  },
});
