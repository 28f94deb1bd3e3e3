import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';

export type CalculationsContextMenuOptionsProps = MenuOptionsProps & {
  /** Name of the calculation. */
  title?: string;
  onPlotCalc?: () => void;
  onManageCalc?: () => void;
};

/** The menu of a saved calculation. */
export function CalculationsContextMenuOptions({
  title = '',
  actionItems,
  onDismiss,
  onPlotCalc,
  onManageCalc,
  ...body
}: CalculationsContextMenuOptionsProps) {
  const closeFirst = createCloseFirst(onDismiss);
  const rows: MenuRows = {
    plot: {
      translate: 'contextMenuOptions.calculations.plot',
      icon: 'calculator',
      callback: closeFirst(onPlotCalc),
    },
    manage: {
      translate: 'contextMenuOptions.calculations.manage',
      icon: 'edit-icon',
      callback: closeFirst(onManageCalc),
    },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(title)}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
