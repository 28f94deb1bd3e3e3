import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import type { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';

import { GeoMapsContainer, type SavedViewParams } from '../components/GeoMapsContainer';
import { MapTabRightActions } from '../components/MapTabRightActions';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Maps]: SavedViewParams | undefined;
  }
}

export const MapScreen = ({ route }: ScreenProps<typeof MAIN_ROUTES.Maps>) => (
  <GeoMapsContainer route={route} />
);

export const getMapOptions = (): HeaderOptions => ({
  headerTitle: () => <CustomHeaderTitle isMaxWidth={!isIOS} title={t('maps.title')} />,
  headerRight: () => <MapTabRightActions />,
});
