import type { ComponentType } from 'react';
import type { DimensionValue } from 'react-native';

import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import { hosted } from '../sheets/hosted';

type Dismissible = { onDismiss?: () => void };

type ContextMenuSheetOptions = {
  /** From the bottom edge, unless given; "right" gives a narrow sheet at the right edge. */
  behavior?: 'bottom' | 'right';
  withCloseButton?: boolean;
  title?: string;
  /** Called when the user closes the sheet, and by each row that closes it. */
  onDismiss?: () => void;
};

/** Shows a menu, or another component that can close itself, in the context-menu sheet. */
export function showContextMenu<Props extends Dismissible>(
  ScreenComponent: ComponentType<Props>,
  // `onDismiss` is added by the sheet.
  props: Omit<Props, 'onDismiss'> & { adjustHeight?: DimensionValue },
  options: ContextMenuSheetOptions = {},
): void {
  NavigationService.getOverlayManager()?.show({
    id: Overlays.ContextMenuScreenCompSheet,
    params: { ...options, ...hosted(ScreenComponent, props) },
  });
}
