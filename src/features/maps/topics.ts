import type { AssetHighlight, LayerOpacityChange } from './mapPageTypes';

/**
 * The commands of sheets, menus and widgets to one map. Each name ends in the id of the map's
 * container.
 */
declare module '@/hub/topics' {
  interface TopicPayloads {
    [topic: `GeoMaps_Measure_${string}`]: undefined;
    [topic: `GeoMaps_Drawing_${string}`]: undefined;
    [topic: `maps_asset_click_${string}`]: AssetHighlight;
    [topic: `change_base_map_${string}`]: { selectedBaseMap: string };
    [topic: `updateImageLayerOpacity_${string}`]: LayerOpacityChange;
    [topic: `update_search_text_${string}`]: string;
    [topic: `update_shape_drawn_${string}`]: boolean;
    [topic: `open_map_context_menu_${string}`]: undefined;
  }
}
