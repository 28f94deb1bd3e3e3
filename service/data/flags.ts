import type { VendorFlags } from '../vendor';
import { widgetKinds } from './workspaces';

/** Features that everybody has. */
const open = [
  'web_notifications',
  'multilanguage_support',
  'workspace',
  'workspace_small_size',
  ...widgetKinds.map((kind) => `workspace_${kind}`),
  'moc_market_activity_tab',
  'moc_price_tab',
  'moc_position_tab',
  'audio_read_out',
  'outages_alerts',
  'vaveze',
  'upstream_data',
  'semantic_search',
  'calc_curve',
  'forward_curve_compare',
  'search_profile',
  'client_event',
  'search_client_event',
];

/** Over-the-air updates and the regions of the staging servers are not used here. */
const closed = ['codepush', 'stage_us_region_api', 'stage_eu_region_api'];

const toFlags = (names: string[], value: boolean) =>
  names.map((name) => [`fflag_tavrin_mobile_${name}`, value]);

export const createFlags = (): VendorFlags => ({
  ...Object.fromEntries([...toFlags(open, true), ...toFlags(closed, false)]),
  // A page that the menus do not show yet.
  fflag_tavrin_scenarios_mobile: false,
});
