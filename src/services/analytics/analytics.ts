import { configService } from '@/config/configService';
import { createUsageClient, type UsageClient } from '@/platform/usageEvents';

const chinaKey = configService.envParams.isChinaAPK()
  ? configService.getChinaAPKAnalyticsKey()
  : undefined;

/** Through which every usage event and screen view leaves the app. */
export const analytics: UsageClient = createUsageClient(chinaKey);
