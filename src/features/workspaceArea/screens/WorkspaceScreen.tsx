import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { buildParams } from '@/config/buildParams';
import * as workspace from '@/features/workspace/selectors';
import { fetchWorkspaces, renewOpenWorkspace } from '@/features/workspace/slice';
import { useWorkspace } from '@/features/workspace/useWorkspace';
import { useAppColors } from '@/hooks/useAppColors';
import { useInFront } from '@/hooks/useInFront';
import { useLoader } from '@/hooks/useLoader';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import type { MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { setStatusBarHidden } from '@/platform/drawing/statusBar';
import { metrics } from '@/theme/metrics';

import type { BottomMenuLinkItem } from '../components/bottomMenu/BottomMenuIcon';
import { resetOnFatalErrors, resetWorkspace } from '../resetWorkspace';
import { NoWorkspaceWidget } from './NoWorkspaceWidget';
import { WorkspaceMainContentArea } from './WorkspaceMainContentArea';
import { WorkspaceMainContentAreaAutomation } from './WorkspaceMainContentAreaAutomation';

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.Workspace]: { title?: string } | undefined;
  }
}

/**
 * The workspace area. It is only mounted while its route is in front, and reloads at every visit.
 */
export function WorkspaceScreen() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { offlineMessageHeight } = useOfflineModeInfo();
  useInFront((isReturn) => isReturn && dispatch(renewOpenWorkspace()));

  // Before the first paint, which would show that there is no workspace.
  useLayoutEffect(() => {
    dispatch(fetchWorkspaces());
    resetOnFatalErrors();
    setStatusBarHidden(true);
    return () => {
      setStatusBarHidden(false);
      resetWorkspace();
    };
  }, [dispatch]);

  return (
    <SafeAreaView
      edges={['top']}
      style={[
        styles.fill,
        { paddingTop: offlineMessageHeight, backgroundColor: colors.background },
      ]}
    >
      <WorkspaceContent />
    </SafeAreaView>
  );
}

function WorkspaceContent() {
  const dispatch = useDispatch();
  const isLoading = useSelector(workspace.isWorkspaceLoading);
  const hasFailed = useSelector(workspace.hasWorkspacesFailed);
  const hasWorkspaces = Boolean(useSelector(workspace.isAnyWorkspaceExists));
  const hasWidgets = useSelector(workspace.getActiveWorkspaceWidgetsCount) > 0;
  const activeWorkspaceId = useSelector(workspace.getActiveWorkspaceId);
  const pageId = useSelector(workspace.getActiveWorkspacePageID);
  const takenNames = useSelector(workspace.getAllWorkspacesTitles);
  const isPublic = useSelector(workspace.isActiveWorkspaceIsPublic);
  const actions = useWorkspace();
  useLoader(useSelector(workspace.isWorkspaceBusy), true);

  const addWidget = () => {
    if (activeWorkspaceId) actions.addWorkspaceWidget();
  };
  const addItem: BottomMenuLinkItem = {
    icon: 'add_widget',
    label: t('workspace.widget'),
    accessibilityLabel: 'add widget',
    testID: 'Widget-menu',
    callback: addWidget,
  };
  const linkItems: BottomMenuLinkItem[] = [
    ...(isPublic ? [] : [addItem]),
    {
      icon: 'open_folder',
      label: t('workspace.open'),
      accessibilityLabel: 'open workspace',
      testID: 'Open-menu',
      callback: () => actions.openWorkspaceMenu(),
    },
    {
      icon: 'manage-widget',
      label: t('workspace.manage'),
      accessibilityLabel: 'manage workspace',
      testID: 'Manage-menu',
      callback: () => actions.manageWorkspaceMenu(),
    },
    {
      icon: 'save_as',
      label: t('workspace.save'),
      accessibilityLabel: 'save workspace',
      testID: 'Save-menu',
      callback: () => actions.onSaveClicked(takenNames),
    },
  ];
  const menu = { linkItems, onExitCallback: resetWorkspace };

  if (hasFailed && !hasWorkspaces) {
    return (
      <>
        <View style={styles.back}>
          <HeaderBackButton canGoBack onPress={() => NavigationService.goBack()} />
        </View>
        <FailedLoad onRetry={() => dispatch(fetchWorkspaces())} testId="workspace-error" />
      </>
    );
  }
  if (!isLoading && !hasWorkspaces) {
    const create = () => actions.onAddNewWorkspaceClicked([]);
    return <NoWorkspaceWidget noScreenType="workspace" onPress={create} />;
  }
  if (!isLoading && !hasWidgets) {
    return <NoWorkspaceWidget {...menu} noScreenType="widget" onPress={addWidget} />;
  }

  const ContentArea = buildParams.isAutoTestsBuild()
    ? WorkspaceMainContentAreaAutomation
    : WorkspaceMainContentArea;
  // Mounted again for each page, so that it starts with its cards and without data from widgets of
  // another page.
  return (
    <ContentArea
      {...menu}
      activeWorkspaceId={activeWorkspaceId}
      key={`${activeWorkspaceId} ${pageId}`}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  back: { alignSelf: 'flex-start', paddingVertical: 2 * metrics.gridStep },
});
