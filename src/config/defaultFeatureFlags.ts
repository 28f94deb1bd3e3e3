/**
 * The flags that the debug menu lists, in its order. All are off until the service says otherwise.
 */
const supportedFlags = [
  'fflag_tavrin_mobile_web_notifications',
  'fflag_tavrin_mobile_multilanguage_support',
  'fflag_tavrin_mobile_workspace',
  'fflag_tavrin_mobile_workspace_small_size',
  'fflag_tavrin_mobile_workspace_advancedCharting',
  'fflag_tavrin_mobile_moc_market_activity_tab',
  'fflag_tavrin_mobile_moc_price_tab',
  'fflag_tavrin_mobile_moc_position_tab',
  'fflag_tavrin_mobile_codepush',
  'fflag_tavrin_mobile_audio_read_out',
  'fflag_tavrin_mobile_stage_us_region_api',
  'fflag_tavrin_mobile_stage_eu_region_api',
  'fflag_tavrin_mobile_outages_alerts',
  'fflag_tavrin_mobile_vaveze',
  'fflag_tavrin_mobile_upstream_data',
  'fflag_tavrin_mobile_semantic_search',
  'fflag_tavrin_mobile_calc_curve',
  'fflag_tavrin_mobile_search_profile',
  'fflag_tavrin_mobile_client_event',
  'fflag_tavrin_mobile_search_client_event',
];

export const defaultFeatureFlags: Record<string, boolean> = Object.fromEntries(
  supportedFlags.map((key) => [key, false]),
);
