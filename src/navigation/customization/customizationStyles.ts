import { metrics } from '@/theme/metrics';

/** Rows and empty slots stand on one grid, so that nothing jumps when a slot is filled. */
export const ROW_HEIGHT = 8 * metrics.gridStep;
export const ROW_GAP = metrics.gridStep;
