import { configService } from '@/config/configService';
import { MOC_TABS } from '@/hub/names';

import type { MOCTab } from './types';

const flags: readonly [tab: MOCTab, flag: string][] = [
  [MOC_TABS.MarketActivity, 'fflag_tavrin_mobile_moc_market_activity_tab'],
  [MOC_TABS.Price, 'fflag_tavrin_mobile_moc_price_tab'],
  [MOC_TABS.Position, 'fflag_tavrin_mobile_moc_position_tab'],
];

/** The tabs that are switched on, in their order. */
export const getMOCTabs = () =>
  flags.filter(([, flag]) => configService.featureFlags.getValue(flag)).map(([tab]) => tab);

/** Whether market on close has anything to show. */
export const hasMOCTab = () => getMOCTabs().length > 0;
