import { AppConstants } from '@/constants/appConstants';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import type { MapContainerInfo } from '@/features/maps/types';

/** Names the map of country risks that stands beside the scores. */
export const getRiskMapInfo = (template: Template): MapContainerInfo => ({
  containerId: getId(template),
  containerIndex: -1,
  from: AppConstants.FUNDAMENTALS_AND_OUTLOOKS,
  cacheKey: getId(template),
});
