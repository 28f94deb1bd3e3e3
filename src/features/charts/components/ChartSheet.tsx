import type { ReactNode } from 'react';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import type { OverlayProps } from '@/hub/overlays';

type ChartSheetProps = OverlayProps & { title: string; children: ReactNode };

/** The frame of the tall sheets over a chart. */
export function ChartSheet(props: ChartSheetProps) {
  const colors = useAppColors();

  return (
    <BottomSheet
      {...props}
      isGapScreen
      withCloseButton
      contentContainerStyle={{ backgroundColor: colors.panel }}
      theme={useThemeName()}
    />
  );
}
