import { configService } from '@/config/configService';

export const areOutageAlertsOn = () =>
  Boolean(configService.featureFlags.getValue('fflag_tavrin_mobile_outages_alerts'));
