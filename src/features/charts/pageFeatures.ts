export const enabledFeatures = [
  'study_overlay_compare_legend_option',
  'study_symbol_ticker_description',
  'pricescale_currency',
  'pricescale_unit',
  'secondary_series_extend_time_scale',
  'show_spread_operators',
  'hide_exponentiation_spread_operator',
  'hide_reciprocal_spread_operator',
  'compare_symbol_search_spread_operators',
  'studies_symbol_search_spread_operators',
  'studies_extend_time_scale',
];

const disabledFeatures = [
  'drawing_templates',
  'trading_account_manager',
  'chart_property_page_trading',
  'header_resolutions',
  'header_screenshot',
  'header_fullscreen_button',
  'display_market_status',
  'buy_sell_buttons',
  'legend_inplace_edit',
  'use_localstorage_for_settings',
  'study_templates',
];

/** A workspace saves the layouts of its charts itself. */
export const getDisabledFeatures = (fromWs: boolean) =>
  fromWs ? [...disabledFeatures, 'header_saveload'] : disabledFeatures;

/** Curves can neither be converted nor limited to a period. */
export const curveFeatures = {
  enabledFeatures: enabledFeatures.filter((name) => !name.startsWith('pricescale_')),
  disabledFeatures: [...disabledFeatures, 'timeframes_toolbar'],
};
