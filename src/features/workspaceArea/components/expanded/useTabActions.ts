import { useDispatch } from 'react-redux';

import { configService } from '@/config/configService';
import { addWidgetTab, deleteWidgetTab, renameWidgetTab } from '@/features/workspace/slice';
import { normaliseTitle, proposeTitle } from '@/features/workspace/tree';
import type { WidgetContainer, WorkspaceWidget } from '@/features/workspace/types';
import { useWorkspace } from '@/features/workspace/useWorkspace';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { BottomOffset } from '@/theme/metrics';

const tell = (message: string) =>
  NavigationService.getNotificationManager()?.show({ message, bottom: BottomOffset.large });

/** The dialogs that add a tab to the active container, and rename or delete its selected one. */
export function useTabActions({ id, definitionName, widgets }: WidgetContainer, kindTitle: string) {
  const dispatch = useDispatch();
  const { onAddClicked, onRenameClicked, onDeleteClicked } = useWorkspace();
  const subject = t('workspace.dialog.tab');
  const takenNames = widgets.map(({ title }) => normaliseTitle(title));
  const hasRoom = widgets.length < configService.getSettings().workspace_max_tab_instances;

  const addTab = () =>
    onAddClicked(
      undefined,
      (tabName) => dispatch(addWidgetTab({ containerID: id, definitionName, tabName })),
      takenNames,
      proposeTitle(kindTitle, widgets),
    );

  const renameTab = (tab: WorkspaceWidget) =>
    onRenameClicked(
      tab,
      undefined,
      (renamedTo) => {
        dispatch(renameWidgetTab({ renameTabTo: renamedTo }));
        tell(t('workspace.dialog.renameSuccess', { renameType: subject, renamedTo }));
      },
      takenNames,
    );

  const deleteTab = (tab: WorkspaceWidget) =>
    onDeleteClicked(tab, undefined, () => {
      dispatch(deleteWidgetTab({ widegetID: tab.id }));
      tell(t('workspace.dialog.deleteSuccess', { deleteType: subject, name: tab.title }));
    });

  return { addTab: hasRoom ? addTab : undefined, renameTab, deleteTab };
}
