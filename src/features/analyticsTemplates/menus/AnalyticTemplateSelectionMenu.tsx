import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { NavigationService } from '@/hub/NavigationService';

type AnalyticTemplateSelectionMenuProps = MenuOptionsProps & {
  title: string;
  symbolCode: string;
  onAddToChartPress: (code: string) => void;
  onRemoveFromChartPress: (code: string) => void;
  onViewItemPress: () => void;
};

/** The menu of one series of a template. */
export function AnalyticTemplateSelectionMenu({
  actionItems,
  title,
  symbolCode,
  onAddToChartPress,
  onRemoveFromChartPress,
  onViewItemPress,
}: AnalyticTemplateSelectionMenuProps) {
  const hideFirst = createCloseFirst(() => NavigationService.getOverlayManager()?.hide());

  const rows: MenuRows = {
    view: {
      translate: 'analyticsTemplate.selectionContent.view',
      icon: 'eye',
      callback: hideFirst(onViewItemPress),
    },
    addToChart: {
      translate: 'analyticsTemplate.selectionContent.addToChart',
      icon: 'chart',
      callback: hideFirst(() => onAddToChartPress(symbolCode)),
    },
    removeFromChart: {
      translate: 'analyticsTemplate.selectionContent.removeFromChart',
      icon: 'chart',
      callback: hideFirst(() => onRemoveFromChartPress(symbolCode)),
    },
  };

  return (
    <ContextMenuScreenCompView
      contentRender={() => renderMenuTitle(title)}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
