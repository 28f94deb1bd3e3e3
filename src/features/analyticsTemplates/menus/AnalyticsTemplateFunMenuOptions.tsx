import type { analyticsTemplateFunctionsActions } from '@/components/menus/contextMenuActions';
import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { ContextMenuLinkItem, MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';

type FunctionName = (typeof analyticsTemplateFunctionsActions)[number];

type AnalyticsTemplateFunMenuOptionsProps = MenuOptionsProps & {
  onFunClick?: (name: FunctionName) => void;
  /** How many tabs show a function. */
  functionTabCount?: number;
};

/** The functions of a template's data that a new tab can show. */
export function AnalyticsTemplateFunMenuOptions({
  actionItems,
  onDismiss,
  onFunClick,
  functionTabCount = 0,
  ...body
}: AnalyticsTemplateFunMenuOptionsProps) {
  const accent = { color: useAppColors().accent };

  const createRow = (name: FunctionName): ContextMenuLinkItem => ({
    translate: `analyticsTemplate.fnContextMenuOption.${name}`,
    icon: 'function_icon',
    callback: createCloseFirst(onDismiss)(() => onFunClick?.(name)),
  });

  const rows: MenuRows = {
    compare: createRow('compare'),
    growthRate: createRow('growthRate'),
    wow: createRow('wow'),
    crackSpread: createRow('crackSpread'),
    closeAll: {
      ...createRow('closeAll'),
      extraValue: functionTabCount,
      icon: 'AntDesign/closecircleo',
      hasIconFamily: true,
      textColorOverride: accent,
      iconColorOverride: accent,
    },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.analyticTemplateFunMenu.title'))}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
