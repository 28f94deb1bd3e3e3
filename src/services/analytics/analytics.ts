import { configService } from '@/config/configService';
import {
  createUsageClient,
  type UsageClient,
  type UsageParameters,
} from '@/platform/vendors/usageEvents';

/**
 * The service of the China build takes one text for each event, so that text has to hold
 * everything.
 */
function createChinaClient(apiKey: string): UsageClient {
  const client = createUsageClient(apiKey);
  const log = (type: string, params?: UsageParameters) =>
    client.logEvent(JSON.stringify({ type, params }));
  return {
    setUserId: client.setUserId,
    logEvent: log,
    logScreenView: (view) => log('logScreenView', { ...view }),
  };
}

/** Also logs everything that is sent to the console, in builds with that switched on. */
const withConsole = (client: UsageClient): UsageClient => ({
  setUserId: client.setUserId,
  logEvent(name, params) {
    console.warn('Usage event', name, params);
    return client.logEvent(name, params);
  },
  logScreenView(view) {
    console.warn('Screen view', view);
    return client.logScreenView(view);
  },
});

function createAnalytics(): UsageClient {
  const { envParams, getChinaAPKAnalyticsKey } = configService;
  const chinaKey = envParams.isChinaAPK() ? getChinaAPKAnalyticsKey() : undefined;
  const client = chinaKey ? createChinaClient(chinaKey) : createUsageClient();
  return envParams.isAnalyticLogsToConsoleEnabled() ? withConsole(client) : client;
}

/** Every usage event and screen view is sent through this. */
export const analytics = createAnalytics();
