import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst } from '@/components/menus/menuRows';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import type { DocumentFile } from '@/records/documents/types';

import { createDownloadRows } from './downloadRows';

export type ReportsDownloadMenuOptionsProps = Omit<MenuOptionsProps, 'actionItems'> & {
  mimeData: readonly DocumentFile[];
  /** The text of every row; by default each file's own name. */
  reportName?: string;
  onDownloadDocument: (kind: string, index: number) => void;
};

/** The files of a report or of an article's attachment. */
export function ReportsDownloadMenuOptions({
  mimeData,
  reportName,
  onDownloadDocument,
  onDismiss,
  ...body
}: ReportsDownloadMenuOptionsProps) {
  const { isOfflineMode } = useOfflineModeInfo();
  const closeFirst = createCloseFirst(onDismiss);

  const rows = createDownloadRows({
    files: isOfflineMode ? [] : mimeData,
    getName: (file) => reportName || (file.ReportName ?? ''),
    isAlwaysNamed: true,
    download: (kind, index) => closeFirst(() => onDownloadDocument(kind, index))(),
  });

  return <ContextMenuScreenCompView {...body} isEllipsEnd linkItems={rows} />;
}
