import type { ReactNode } from 'react';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import type { OverlayProps } from '@/hub/overlays';

type ChartSheetProps = OverlayProps & { title: string; children: ReactNode };

const landscapeEdges = ['left', 'right', 'top'];

/** The frame of the tall sheets over a chart. */
export function ChartSheet(props: ChartSheetProps) {
  const colors = useAppColors();
  const { isLandScape } = useOrientationContext();

  return (
    <BottomSheet
      {...props}
      isGapScreen
      withCloseButton
      contentContainerStyle={{ backgroundColor: colors.panel }}
      safeAreaEdges={isLandScape ? landscapeEdges : undefined}
      theme={useThemeName()}
    />
  );
}
