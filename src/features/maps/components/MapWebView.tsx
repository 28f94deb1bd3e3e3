import { type RefObject, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import mapPage from '@/../assets/pages/map.html';
import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { useThemeName } from '@/hooks/useThemeName';
import { t } from '@/i18n/t';
import { LocalPage, type LocalPageHandle } from '@/platform/pages/LocalPage';

import type { MapPageEvent, MapPageFunctions } from '../mapPageTypes';

export type MapPage = RefObject<LocalPageHandle<MapPageFunctions> | null>;

type MapWebViewProps = {
  page: MapPage;
  onEvent: (event: MapPageEvent) => void;
  onError: () => void;
};

/**
 * The map page. Screen readers skip it, since it is a picture; its content is available through the
 * search.
 */
export function MapWebView({ page, onEvent, onError }: MapWebViewProps) {
  const theme = useThemeName();
  const { osmTiles, arcgisTiles, Tavrin, Platform } = configService.getEnv();
  useEffect(() => page.current?.call('setTheme', theme), [page, theme]);

  const init = () =>
    page.current?.call('init', {
      ...AppConstants.DEFAULT_LOCATION_COORDINATES,
      layers: [],
      mapToken: '',
      theme,
      tileHosts: { osmTiles, arcgisTiles },
    });

  return (
    <View
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      style={StyleSheet.absoluteFill}
    >
      <LocalPage<MapPageFunctions, MapPageEvent>
        // Public tile servers refuse requests without a referring address.
        baseUrl={Platform}
        // The map services are only known when the layer list has been loaded.
        needs={{ images: ['https:', osmTiles, arcgisTiles, Tavrin] }}
        onError={onError}
        onLoadEnd={init}
        onMessage={onEvent}
        ref={page}
        source={mapPage}
        testID="map-page"
        title={t('maps.title')}
      />
    </View>
  );
}
