import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { RecordPager } from '@/components/pager/RecordPager';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

import type { UpstreamGridRow } from '../types';
import { UpstreamDetailsListItem } from './UpstreamDetailsListItem';

type UpstreamDetailsParams = {
  /** The rows that have been loaded. */
  gridItemData: readonly UpstreamGridRow[];
  /** The row that was pressed. */
  initialIndex: number;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.UpstreamDetails]: UpstreamDetailsParams;
  }
}

/**
 * Shows every column of a row, with one page for each row. Only the pages around the current one
 * are drawn.
 */
export function UpstreamDetailsList({
  gridItemData: rows,
  initialIndex,
  ...sheet
}: UpstreamDetailsParams & OverlayProps) {
  const insets = useSafeAreaInsets();
  const [current, setCurrent] = useState(initialIndex);

  const renderPage = (index: number) => (
    <ScrollView
      contentContainerStyle={{ paddingBottom: insets.bottom }}
      aria-label={rows[index]?.defaultItem.value}
      role="group"
      tabIndex={index === current ? 0 : -1}
      testID="upstream-details-page"
    >
      {rows[index]?.data.map((field) => (
        <UpstreamDetailsListItem key={field.key} item={field} />
      ))}
    </ScrollView>
  );

  return (
    <BottomSheet
      {...sheet}
      behavior="bottom"
      title={rows[current]?.defaultItem.value}
      withCloseButton
    >
      <RecordPager
        count={rows.length}
        current={current}
        onTurn={setCurrent}
        renderPage={renderPage}
      />
    </BottomSheet>
  );
}
