import { configService } from '@/config/configService';

const flags = [
  'fflag_tavrin_mobile_moc_market_activity_tab',
  'fflag_tavrin_mobile_moc_price_tab',
  'fflag_tavrin_mobile_moc_position_tab',
];

/** Whether market on close has anything to show. */
export const hasMOCTab = () =>
  flags.some((flag) => Boolean(configService.featureFlags.getValue(flag)));
