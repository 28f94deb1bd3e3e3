import type { StyleProp, ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import type { InputDialogParams, SentText } from '@/components/dialogs/InputDialog';
import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { showNotice } from '@/features/bookmarks/notices';
import { SAVE_LAYOUT_TOPIC } from '@/features/charts/chartTopics';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { analytics } from '@/services/analytics/analytics';
import { metrics } from '@/theme/metrics';

import { leavePrice } from './leavePrice';
import { isValidWorkspaceName } from './records';
import { createWorkspace, type SaveRequest, saveWorkspace } from './slice';

/** The subject of a dialog. */
type Subject = 'tab' | 'workspace';
/** Trimmed, and in lower case. */
type TakenNames = readonly string[];
type CancelStyle = StyleProp<ViewStyle>;
type Titled = { title: string };

const getHost = () => NavigationService.getOverlayManager();

const askForName = (params: InputDialogParams) =>
  getHost()?.show({
    id: Overlays.InputDialog,
    params: { maxLength: configService.getSettings().workspace_max_name_length, ...params },
  });

const confirming = { type: ActionButtonType.Danger, disabled: true };

const getCancel = (testId: string | undefined, containerStyle?: CancelStyle) => ({
  title: t('common.cancel'),
  accessibilityLabel: 'cancel button',
  type: ActionButtonType.Danger,
  use: ActionButtonUse.Secondary,
  containerStyle,
  testId,
});

function onAddClicked(
  cancelStyle: CancelStyle,
  onSave: (name: string) => void,
  takenNames: TakenNames,
  initialText = '',
  type: Subject = 'tab',
) {
  askForName({
    title: t('workspace.dialog.create.title'),
    subTitle: t('workspace.dialog.create.subTitle'),
    placeholder: t('workspace.dialog.create.placeholder'),
    inputVal: initialText,
    errorValues: takenNames,
    dialogAccessibilityLabel: `create ${type} dialog`,
    titleAccessibilityLabel: `create ${type}`,
    subTitleAccessibilityLabel: `enter a ${type} name`,
    actions: [
      getCancel(`${type}-create-close-dialog`, cancelStyle),
      {
        ...confirming,
        title: t('workspace.dialog.create.save'),
        accessibilityLabel: 'save button',
        testId: `${type}-create-save`,
        onPress: (text) => onSave(text.trim()),
      },
    ],
  });
}

function onRenameClicked<Item extends Titled>(
  item: Item,
  cancelStyle: CancelStyle,
  onRename: (name: string, item: Item) => void,
  takenNames: TakenNames,
  type: Subject = 'tab',
) {
  askForName({
    title: t(`workspace.dialog.renameTitle.${type}`),
    placeholder: t('workspace.dialog.placeholder'),
    inputVal: item.title,
    errorValues: takenNames,
    dialogAccessibilityLabel: `rename ${type} dialog`,
    titleAccessibilityLabel: `rename ${type}`,
    subTitleAccessibilityLabel: `enter a ${type} name`,
    actions: [
      getCancel(`${type}-rename-close-dialog`, cancelStyle),
      {
        ...confirming,
        title: t('workspace.dialog.rename'),
        accessibilityLabel: 'rename button',
        testId: `${type}-rename-save`,
        onPress: (text) => onRename(text.trim(), item),
      },
    ],
  });
}

function onDeleteClicked<Item extends Titled>(
  item: Item,
  cancelStyle: CancelStyle,
  onDelete: (item: Item) => void,
  isOverSheet = false,
  type: Subject = 'tab',
) {
  (isOverSheet ? NavigationService.getMultiOverlayManager() : getHost())?.show({
    id: Overlays.PromptDialog,
    params: {
      title: t('workspace.dialog.delete'),
      message: t('workspace.dialog.deleteConfirmation', {
        name: item.title,
        deleteType: t(`workspace.dialog.${type}`).toLowerCase(),
      }),
      dialogAccessibilityLabel: `delete ${type} dialog`,
      titleAccessibilityLabel: 'delete',
      subTitleAccessibilityLabel: `Are you sure you wish to delete ${item.title} ${type}`,
      actions: [
        getCancel(`${type}-delete-close-dialog`, cancelStyle),
        {
          title: t('workspace.dialog.delete'),
          accessibilityLabel: 'delete button',
          type: ActionButtonType.Danger,
          testId: `${type}-delete-save`,
          onPress: () => onDelete(item),
        },
      ],
    },
  });
}

/** Asks whether to return to the open workspace as it is saved. */
const onReturnClicked = (onReturn: () => void) =>
  getHost()?.show({
    id: Overlays.PromptDialog,
    params: {
      title: t('workspace.openWidget.drawerTitle'),
      message: t('workspace.openWidget.returnToSaved'),
      dialogAccessibilityLabel: 'return to saved workspace dialog',
      actions: [
        getCancel('workspace-return-close-dialog', { marginRight: 2 * metrics.gridStep }),
        {
          title: t('common.reset'),
          accessibilityLabel: 'reset button',
          type: ActionButtonType.Danger,
          testId: 'workspace-return',
          onPress: onReturn,
        },
      ],
    },
  });

const openWorkspaceMenu = () => getHost()?.show({ id: Overlays.WorkspaceOpenMenu });
const manageWorkspaceMenu = () => getHost()?.show({ id: Overlays.WorkspaceManageMenu });
const addWorkspaceWidget = () => getHost()?.show({ id: Overlays.WorkspaceAddMenu });

/** The menus and dialogs of a workspace. */
export function useWorkspace() {
  const dispatch = useDispatch();

  const save = (how: SaveRequest) => {
    // Charts save their layouts in records of their own.
    Observable.notify(SAVE_LAYOUT_TOPIC, '');
    dispatch(saveWorkspace(how));
  };

  /**
   * The name dialog closes once the workspace has been created, together with the menu below it.
   */
  const untilMade = (start: (onMade: (isMade: boolean) => void) => void): SentText =>
    new Promise((resolve) => {
      start((isMade) => resolve(isMade ? { hideAll: true } : null));
    });

  const askToSaveAs = (takenNames: TakenNames) =>
    askForName({
      title: t('workspace.saveAs'),
      placeholder: t('workspace.dialog.placeholder'),
      inputVal: t('workspace.createNewWsModal.modalTitle'),
      errorValues: takenNames,
      forbiddenPattern: AppConstants.WORKSPACE_NAME_FORBIDDEN_CHAR_PATTERN,
      withCloseButton: true,
      dialogAccessibilityLabel: 'save as dialog',
      titleAccessibilityLabel: 'save workspace',
      subTitleAccessibilityLabel: 'enter a workspace name',
      actions: [
        {
          ...confirming,
          title: t('workspace.saveDialog.saveNew'),
          accessibilityLabel: 'save button',
          testId: 'save-button',
          onPress: (workspaceName) =>
            untilMade((onMade) => save({ isItSaveAs: true, workspaceName, onMade })),
        },
      ],
    });

  const onSaveClicked = (takenNames: TakenNames) =>
    getHost()?.show({
      id: Overlays.ButtonDialog,
      params: {
        title: t('workspace.saveAs'),
        withCloseButton: true,
        dialogAccessibilityLabel: 'save workspace dialog',
        titleAccessibilityLabel: 'save workspace',
        subTitleAccessibilityLabel: 'enter a workspace name',
        saveWorkspaceCallback: () => save({ isItSaveAs: false }),
        saveAsWorkspaceCallback: () => leavePrice(() => askToSaveAs(takenNames)),
      },
    });

  const create = async (text: string) => {
    const name = text.trim();
    void analytics.logEvent('workspace', { interaction_type: 'manage', option: 'create' });
    if (isValidWorkspaceName(name))
      return untilMade((onMade) => dispatch(createWorkspace({ name, onMade })));
    showNotice('workspace.dialog.invalidName');
    return null;
  };

  const onAddNewWorkspaceClicked = (takenNames: TakenNames) => {
    const title = t('workspace.createNewWsModal.modalTitle');
    askForName({
      title,
      placeholder: title,
      inputVal: title,
      errorValues: takenNames,
      forbiddenPattern: AppConstants.WORKSPACE_NAME_FORBIDDEN_CHAR_PATTERN,
      dialogAccessibilityLabel: 'create workspace dialog',
      titleAccessibilityLabel: 'New Workspace',
      actions: [
        {
          ...getCancel(undefined),
          title: t('workspace.createNewWsModal.closeButton'),
          accessibilityLabel: 'close button',
        },
        {
          ...confirming,
          title: t('workspace.createNewWsModal.doneButton'),
          accessibilityLabel: 'add button',
          testId: 'add-workspace',
          onPress: create,
        },
      ],
    });
  };

  return {
    onSaveClicked,
    onAddNewWorkspaceClicked,
    onAddClicked,
    onRenameClicked,
    onDeleteClicked,
    onReturnClicked,
    openWorkspaceMenu,
    manageWorkspaceMenu,
    addWorkspaceWidget,
  };
}
