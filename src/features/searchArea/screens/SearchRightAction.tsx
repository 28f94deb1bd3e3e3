import { useIsFocused } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { newCalculationContextMenu } from '@/components/menus/contextMenuActions';
import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon } from '@/components/pictures/Icon';
import { KeyType } from '@/features/search/keyTypes';
import {
  getSearchResultByKey,
  getSearchText,
  getSelectedTab,
  type SearchRoot,
} from '@/features/search/selectors';
import { useAppColors } from '@/hooks/useAppColors';
import { MENU_ROUTES, SEARCH_ROUTES, SEARCH_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { mayOpen } from '@/store/menu/mayOpen';
import { getUserFlags } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

type SearchTopMenuProps = MenuOptionsProps & { handleCalculationPress: () => void };

function SearchTopMenu({ handleCalculationPress, ...menu }: SearchTopMenuProps) {
  return (
    <ContextMenuScreenCompView
      {...menu}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.options.title'))}
      linkItems={pickMenuRows(menu.actionItems, {
        newCalculation: {
          translate: 'analyticsTemplate.contextMenuOption.newCalculation',
          icon: 'calculator',
          callback: createCloseFirst(menu.onDismiss)(handleCalculationPress),
        },
      })}
    />
  );
}

/**
 * The menu in the header of the search, which only the prices have. It makes calculations, for those
 * who also find them again.
 */
export function SearchRightAction() {
  const colors = useAppColors();
  const store = useStore<SearchRoot>();
  const isOnPrices = useSelector(getSelectedTab) === SEARCH_TABS.Prices;
  const hasCalculations = mayOpen(MENU_ROUTES.Calculations, useSelector(getUserFlags));
  if (!useIsFocused() || !isOnPrices || !hasCalculations) return null;

  const handleCalculationPress = () => {
    const state = store.getState();
    NavigationService.navigate(SEARCH_ROUTES.SearchNewCalculation, {
      data: getSearchText(state) ? getSearchResultByKey(KeyType.Symbols)(state).data : [],
      type: 'searchPrices',
    });
  };

  return (
    <Icon
      accessibilityLabel="actions"
      color={colors.link}
      name="Tavrin/context_fill_icon"
      onPress={() =>
        showContextMenu(SearchTopMenu, {
          actionItems: newCalculationContextMenu,
          handleCalculationPress,
        })
      }
      size={20}
      style={styles.icon}
      testId="analytics-template-context-menu-button"
    />
  );
}

const styles = StyleSheet.create({
  icon: { paddingHorizontal: 2 * metrics.gridStep, paddingVertical: metrics.gridStep },
});
