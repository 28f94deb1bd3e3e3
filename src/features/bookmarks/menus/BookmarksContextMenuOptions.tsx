import { StyleSheet, View } from 'react-native';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { Text } from '@/components/text/Text';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { BOOKMARKS_TABS } from '@/hub/names';
import type { TextKey } from '@/i18n/textKeys';
import { metrics } from '@/theme/metrics';

type BookmarksTab = (typeof BOOKMARKS_TABS)[keyof typeof BOOKMARKS_TABS];

export type BookmarksContextMenuOptionsProps = MenuOptionsProps & {
  /** The tab that lists the bookmark. */
  from: BookmarksTab;
  header?: string;
  subHeader?: string;
  onViewDetails?: () => void;
  handleAddToFolder?: () => void;
  handleCreateAlert?: () => void;
  isAlerted?: boolean;
  onDelete?: () => void;
  onShare?: () => void;
};

const viewLabels: Record<BookmarksTab, TextKey> = {
  [BOOKMARKS_TABS.ARTICLES]: 'contextMenuOptions.bookmarks.article',
  [BOOKMARKS_TABS.PAGES]: 'contextMenuOptions.bookmarks.page',
  [BOOKMARKS_TABS.REPORTS]: 'contextMenuOptions.bookmarks.report',
  [BOOKMARKS_TABS.SEARCHES]: 'contextMenuOptions.bookmarks.searches',
  [BOOKMARKS_TABS.MAPVIEW]: 'contextMenuOptions.bookmarks.mapView',
  [BOOKMARKS_TABS.WORKSPACE]: 'contextMenuOptions.bookmarks.workspace',
  [BOOKMARKS_TABS.CHARTS]: 'contextMenuOptions.bookmarks.charts',
  [BOOKMARKS_TABS.DASHBOARDS]: 'contextMenuOptions.bookmarks.dashboards',
  [BOOKMARKS_TABS.UPSTREAM_DOCUMENTS]: 'contextMenuOptions.bookmarks.upstreamDocuments',
};

/** The menu of one saved item. */
export function BookmarksContextMenuOptions({
  actionItems,
  onDismiss,
  from,
  header,
  subHeader,
  onViewDetails,
  handleAddToFolder,
  handleCreateAlert,
  isAlerted = false,
  onDelete,
  onShare,
  ...body
}: BookmarksContextMenuOptionsProps) {
  const { isOfflineMode } = useOfflineModeInfo();

  const closeFirst = createCloseFirst(onDismiss);
  const rows: MenuRows = {
    viewDetails: {
      translate: viewLabels[from],
      icon: 'eye',
      callback: closeFirst(onViewDetails),
    },
    addToFolder: {
      translate: 'contextMenuOptions.bookmarks.add',
      icon: 'plus',
      callback: closeFirst(handleAddToFolder),
    },
    createAlert: isOfflineMode
      ? undefined
      : {
          translate: isAlerted
            ? 'contextMenuOptions.advancedChart.removeAlert'
            : 'contextMenuOptions.advancedChart.createAlert',
          icon: isAlerted ? 'alert2' : 'alert',
          callback: closeFirst(handleCreateAlert),
        },
    removeFromBookmarks: {
      translate: 'contextMenuOptions.bookmarks.remove',
      icon: 'trash',
      callback: closeFirst(onDelete),
    },
    share: {
      translate: 'contextMenuOptions.bookmarks.share',
      icon: 'share',
      callback: closeFirst(onShare),
    },
  };

  const renderHeader = () => (
    <View style={styles.header}>
      {header ? (
        <Text brandColor="headText" style={styles.title}>
          {header}
        </Text>
      ) : null}
      {subHeader ? <Text brandColor="fadeText">{subHeader}</Text> : null}
    </View>
  );

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={renderHeader}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}

const styles = StyleSheet.create({
  header: {
    marginLeft: 2 * metrics.gridStep,
    marginRight: 2 * metrics.gridStep,
    marginBottom: 2 * metrics.gridStep,
    gap: metrics.gridStep / 2,
  },
  title: { fontSize: 16 },
});
