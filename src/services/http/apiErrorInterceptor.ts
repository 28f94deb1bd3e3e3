import axios from 'axios';

import { configService } from '@/config/configService';
import { performanceAgent } from '@/platform/vendors/performanceAgent';
import { analytics } from '@/services/analytics/analytics';

/**
 * Logs error answers. A 401 is left to the token refresh, and a missing answer is no error of the
 * service.
 */
export const createApiErrorInterceptor = () => {
  // The answer to a repeated request comes through here once for each time it was sent.
  const logged = new WeakSet<Error>();

  return (failure: unknown): never => {
    if (
      axios.isAxiosError(failure) &&
      failure.response &&
      failure.response.status !== 401 &&
      !logged.has(failure)
    ) {
      logged.add(failure);
      const { config, message, response } = failure;
      const endpoint = config?.url;

      void analytics.logEvent('api_error', {
        env: configService.getEnv().name,
        endpoint,
        status: response.status,
      });
      // Only these four: the failure itself holds the credentials that were sent.
      performanceAgent
        .reportWarning({
          method: config?.method,
          url: endpoint,
          status: response.status,
          message,
        })
        .catch(() => {});
    }
    throw failure;
  };
};
