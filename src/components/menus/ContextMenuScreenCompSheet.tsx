import type { ComponentType } from 'react';
import type { DimensionValue } from 'react-native';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeName } from '@/hooks/useThemeName';
import type { Overlays } from '@/hub/names';
import type { WithoutHostProps } from '@/hub/overlays';

import { BottomSheet, type BottomSheetProps } from '../sheets/BottomSheet';

export type ContextMenuScreenCompSheetProps = Omit<BottomSheetProps, 'props'> & {
  /** The menu, or whatever else is shown in the sheet. */
  ScreenComponent: ComponentType<{ onDismiss?: () => void }>;
  /**
   * The props of the component. The sheet itself only reads `adjustHeight`, for phones in
   * landscape.
   */
  props?: { adjustHeight?: DimensionValue };
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ContextMenuScreenCompSheet]: WithoutHostProps<ContextMenuScreenCompSheetProps>;
  }
}

/** The sheet in which every context menu comes up. */
export function ContextMenuScreenCompSheet({
  ScreenComponent,
  props,
  behavior = 'bottom',
  withCloseButton = false,
  ...rest
}: ContextMenuScreenCompSheetProps) {
  const themeName = useThemeName();
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  // A sheet at the side is as tall as the screen. On a phone in landscape it has a fixed height, in
  // which the menu scrolls.
  const isAsTallAsMenu = behavior === 'bottom' && (isTablet || !isLandScape);

  return (
    <BottomSheet
      {...rest}
      behavior={behavior}
      contentContainerStyle={isAsTallAsMenu && styles.content}
      contentHeaderStyle={
        rest.title || (withCloseButton && behavior === 'right') ? undefined : styles.header
      }
      isLandScape={isLandScape}
      isTablet={isTablet}
      props={props}
      theme={themeName}
      withCloseButton={withCloseButton}
    >
      <ScreenComponent {...props} onDismiss={rest.onDismiss && (() => rest.onDismiss?.())} />
    </BottomSheet>
  );
}

const styles = {
  content: { height: 'auto', maxHeight: '95%' },
  // Only the handle stays above the menu.
  header: { minHeight: 0, paddingHorizontal: 0, borderBottomWidth: 0 },
} as const;
