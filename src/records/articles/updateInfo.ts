import { readDate } from '@/utils/readDate';

import type { NewsSearchItem } from './types';

/** Why an article has changed since it was published; empty when it has not. */
export type UpdateInfo = { updateType?: 'Update' | 'Correction'; updateText?: string };

const timeOf = (date = '') => readDate(date) || 0;

/** The latest change of an opened article, with its reason. */
export function getUpdateInfoDetailsView({
  properties,
}: Pick<NewsSearchItem, 'properties'>): UpdateInfo {
  const corrections = (properties?.CorrectionFragments ?? []).map((correction) => ({
    updateType: 'Correction' as const,
    updateText: correction.CorrectionReason,
    time: timeOf(correction.CorrectionTimestamp),
  }));
  const updates = (properties?.UpdateFragments ?? [])
    .filter(({ UpdateType }) => UpdateType === 'Update')
    .map((update) => ({
      updateType: 'Update' as const,
      updateText: update.UpdateReason,
      time: timeOf(update.UpdateTimestamp),
    }));

  const latest = [...corrections, ...updates].sort((a, b) => a.time - b.time).at(-1);
  return latest ? { updateType: latest.updateType, updateText: latest.updateText } : {};
}

/** The kind of the latest change of an article in a list. */
export function getUpdateInfoListView({
  CorrectionType,
  UpdateType,
  UpdatedDate,
  CorrectionTimestamp,
}: NewsSearchItem): UpdateInfo {
  const isUpdated = UpdateType === 'Update';
  if (!CorrectionType) return isUpdated ? { updateType: 'Update' } : {};
  const isCorrectedLast = !isUpdated || UpdatedDate === CorrectionTimestamp;
  return { updateType: isCorrectedLast ? 'Correction' : 'Update' };
}
