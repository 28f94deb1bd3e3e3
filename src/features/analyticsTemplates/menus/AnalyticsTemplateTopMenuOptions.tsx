import { useSelector } from 'react-redux';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import { MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { mayOpen } from '@/store/menu/mayOpen';
import { getUserFlags } from '@/store/user/selectors';

const {
  DEMAND,
  SUPPLY,
  PRODUCTION_OWNERSHIP,
  PRODUCTION_COSTS,
  PRICE_FORECAST,
  PRICE_FORECAST_ALTVIEW,
  ALTVIEW_PRICE_FORECAST,
} = ANALYTICS_DATA_TYPES;

const calculableTypes: readonly string[] = [DEMAND, SUPPLY, PRODUCTION_OWNERSHIP, PRODUCTION_COSTS];
const convertibleTypes: readonly string[] = [
  PRICE_FORECAST,
  PRICE_FORECAST_ALTVIEW,
  ALTVIEW_PRICE_FORECAST,
];

type AnalyticsTemplateTopMenuOptionsProps = MenuOptionsProps & {
  dataType: string;
  isFavorited: boolean;
  bookmarkLabel: 'addBookmark' | 'removeBookmark';
  onExportData?: () => void;
  onAddRemoveBookmark?: () => void;
  onOptionsPress?: () => void;
  /** This handler closes the menu itself. */
  handleCalculationPress?: () => void;
};

/** The menu in the header of a template. */
export function AnalyticsTemplateTopMenuOptions({
  actionItems,
  dataType,
  isFavorited,
  bookmarkLabel,
  onDismiss,
  onExportData,
  onAddRemoveBookmark,
  onOptionsPress,
  handleCalculationPress,
  ...body
}: AnalyticsTemplateTopMenuOptionsProps) {
  const closeFirst = createCloseFirst(onDismiss);
  const hasCalculations = mayOpen(MENU_ROUTES.Calculations, useSelector(getUserFlags));

  const rows: MenuRows = {
    exportData: {
      translate: 'analyticsTemplate.contextMenuOption.exportData',
      icon: 'download',
      callback: closeFirst(onExportData),
    },
    addRemoveBookmark: {
      translate: `analyticsTemplate.contextMenuOption.${bookmarkLabel}`,
      icon: isFavorited ? 'bookmark2' : 'bookmark',
      isActive: isFavorited,
      callback: closeFirst(onAddRemoveBookmark),
    },
    newCalculation:
      hasCalculations && calculableTypes.includes(dataType)
        ? {
            translate: 'analyticsTemplate.contextMenuOption.newCalculation',
            icon: 'calculator',
            callback: () => handleCalculationPress?.(),
          }
        : undefined,
    options: convertibleTypes.includes(dataType)
      ? {
          translate: 'analyticsTemplate.contextMenuOption.options',
          icon: 'ballot-check',
          callback: closeFirst(onOptionsPress),
        }
      : undefined,
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.options.title'))}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
