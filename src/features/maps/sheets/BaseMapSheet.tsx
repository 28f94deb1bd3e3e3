import { ContextMenuScreenCompSheet } from '@/components/menus/ContextMenuScreenCompSheet';
import { hosted } from '@/components/sheets/hosted';
import type { Overlays } from '@/hub/names';
import type { OverlayInputs } from '@/hub/overlays';

import { BaseMap } from '../menus/BaseMap';
import type { MapContainerInfo } from '../types';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.BaseMap]: { containerInfo: MapContainerInfo };
  }
}

export const BaseMapSheet = ({
  containerInfo,
  ...sheet
}: OverlayInputs<typeof Overlays.BaseMap>) => (
  <ContextMenuScreenCompSheet {...sheet} {...hosted(BaseMap, { containerInfo })} />
);
