import { workspaceSymbolSnapshotContextActions } from '@/components/menus/contextMenuActions';
import { useSymbolSnapShotActions } from '@/features/workspace/useSymbolSnapShotActions';

import { ActionPanel } from './ActionPanel';

/** The actions of a symbol snapshot. */
export function SymbolSnapshotSpecificContextArea() {
  const { onShowSymbolOptions } = useSymbolSnapShotActions();
  return (
    <ActionPanel
      actionItems={workspaceSymbolSnapshotContextActions}
      rows={{
        showColumnOptions: {
          translate: 'workspace.symbolSnap.selectColumns',
          icon: 'ballot-check',
          callback: () => onShowSymbolOptions(true),
        },
      }}
    />
  );
}
