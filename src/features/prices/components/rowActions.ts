import type { AccessibilityActionEvent, AccessibilityActionInfo } from 'react-native';

import type { SwipeRowAction } from '@/components/rows/SwipeRowButton';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { isIOS } from '@/platform/device/device';

type Actions = readonly SwipeRowAction[] | undefined;

/** Short rows only have space for the icons. */
const iconSizes: Record<string, number> = { compact: 20, tile: 22 };

/** The buttons beside a row as its layout draws them. */
export function getRowActions(actions: Actions, viewMode: string): Actions {
  const iconSize = iconSizes[viewMode];
  if (!iconSize) return actions;
  return actions?.map((action) => ({
    ...action,
    label: '',
    accessibilityLabel: action.label,
    containerStyle: [action.containerStyle, { width: 48 }],
    iconSize,
  }));
}

const MENU = 'Actions Button';

/** The actions that a screen reader offers for a row, by the labels of their buttons. */
const labels: Record<string, TextKey> = {
  More: 'swipeRowButton.more',
  Alert: 'swipeRowButton.alert',
  Watchlist: 'swipeRowButton.watchlist',
  Remove: 'swipeRowButton.remove',
};

type RowOptions = {
  actions: Actions;
  leftSwipeActions: Actions;
  contextMenuAction?: () => void;
  isAlerted: boolean;
};

/** The row's buttons as actions for screen readers, for users who cannot swipe. */
export function getSpokenActions({
  actions,
  leftSwipeActions,
  contextMenuAction,
  isAlerted,
}: RowOptions) {
  if (!actions) return {};

  const accessibilityActions: AccessibilityActionInfo[] = [
    ...(isIOS ? [{ name: MENU, label: MENU }] : []),
    { name: 'More', label: 'More' },
    { name: 'Alert', label: isAlerted ? 'Selected Alert' : 'Alert' },
    { name: 'Watchlist', label: 'Watchlist' },
    ...(leftSwipeActions ? [{ name: 'Remove', label: 'Remove' }] : []),
  ];

  const onAccessibilityAction = ({ nativeEvent }: AccessibilityActionEvent) => {
    const { actionName } = nativeEvent;
    if (actionName === MENU) {
      contextMenuAction?.();
      return;
    }
    const key = labels[actionName];
    const buttons = actionName === 'Remove' ? leftSwipeActions : actions;
    buttons?.find(({ label }) => key && label === t(key))?.onPress?.();
  };

  return { accessibilityActions, onAccessibilityAction };
}
