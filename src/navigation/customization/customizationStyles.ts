import { metrics } from '@/theme/metrics';

/** Rows and empty places have the same height, so that nothing jumps when a place is filled. */
export const ROW_HEIGHT = 8 * metrics.gridStep;
export const ROW_GAP = metrics.gridStep;
