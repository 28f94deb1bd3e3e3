import type { GridHandle } from '@/components/grid/AGGridWebView';
import type { GridRow } from '@/components/grid/gridPageTypes';

/**
 * Sends only the new records to the page: a busy market would otherwise resend thousands every
 * second.
 */
export function sendRecords(
  page: Pick<GridHandle, 'setData' | 'prependItems'>,
  before: readonly GridRow[],
  records: readonly GridRow[],
) {
  const added = records.length - before.length;
  const areOnTop = added > 0 && before.every((record, index) => record === records[added + index]);
  if (areOnTop) page.prependItems(records.slice(0, added));
  else page.setData(records);
}
