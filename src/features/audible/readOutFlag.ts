import { configService } from '@/config/configService';

/** Whether the app offers to read articles aloud. */
export const canReadOut = (): boolean =>
  Boolean(configService.featureFlags.getValue('fflag_tavrin_mobile_audio_read_out'));
