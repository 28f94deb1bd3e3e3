import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { useAppColors } from '@/hooks/useAppColors';

type CurveSelectionContentProps = MenuOptionsProps & {
  title: string;
  symbolCode: string;
  onAddToChartPress: (symbolCode: string) => void;
  onRemoveFromChartPress: (symbolCode: string) => void;
};

/** The menu of a contract on a curve. */
export function CurveSelectionContent({
  title,
  symbolCode,
  onAddToChartPress,
  onRemoveFromChartPress,
  ...menu
}: CurveSelectionContentProps) {
  const warning = { color: useAppColors().error };
  const closeFirst = createCloseFirst(menu.onDismiss);
  const rows: MenuRows = {
    addToChart: {
      translate: 'forwardCurve.selectionContent.addToChart',
      icon: 'chart',
      callback: closeFirst(() => onAddToChartPress(symbolCode)),
    },
    removeFromChart: {
      translate: 'forwardCurve.selectionContent.removeFromChart',
      icon: 'chart',
      callback: closeFirst(() => onRemoveFromChartPress(symbolCode)),
    },
    cancel: {
      translate: 'forwardCurve.selectionContent.cancel',
      icon: 'cross',
      textColorOverride: warning,
      iconColorOverride: warning,
      callback: closeFirst(),
    },
  };

  return (
    <ContextMenuScreenCompView
      {...menu}
      contentRender={() => renderMenuTitle(title)}
      linkItems={pickMenuRows(menu.actionItems, rows)}
    />
  );
}
