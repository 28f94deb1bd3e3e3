import { ChartSheet } from '@/features/charts/components/ChartSheet';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

import {
  ConversionOptionsFilterNavigator,
  type ConversionOptionsInputs,
} from './ConversionOptionsFilterNavigator';

type ConversionOptionsParams = ConversionOptionsInputs & { title: string };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceConversionOptionsFilter]: ConversionOptionsParams;
  }
}

/** The conversions of one data set. */
export function WorkspaceConversionOptionsFilter({
  title,
  filter,
  option,
  onSubmit,
  ...sheet
}: ConversionOptionsParams & OverlayProps) {
  return (
    <ChartSheet {...sheet} title={title}>
      <ConversionOptionsFilterNavigator
        filter={filter}
        onSubmit={(values) => {
          onSubmit(values);
          sheet.onDismiss();
        }}
        option={option}
      />
    </ChartSheet>
  );
}
