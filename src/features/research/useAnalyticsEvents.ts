import { useQuery } from '@tanstack/react-query';

import { analyticsEventsApi, splitSectors } from './service';

/** The coming events of a service line, or of several that are separated by commas. */
export function useAnalyticsEvents(serviceLine: string) {
  const named = serviceLine === 'LNG Service' ? 'LNG' : serviceLine;
  const sectors = named ? splitSectors(named) : undefined;
  return useQuery({
    queryKey: ['AnalyticsEvents', sectors],
    queryFn: () => analyticsEventsApi.getEvents({ sectors, pageSize: 100 }),
  });
}
