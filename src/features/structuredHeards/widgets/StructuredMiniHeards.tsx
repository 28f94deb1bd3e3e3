import { StyleSheet } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { useHeldWhileCovered } from '@/features/heards/useHeldWhileCovered';
import { useLoadOnCard } from '@/features/heards/useLiveList';
import { transformStructuredheardsWidgetData } from '@/features/workspace/filters/structuredHeardsPayload';
import { getSettledList, useCardList } from '@/features/workspace/filters/useSearchList';
import type { MiniWidgetProps } from '@/features/workspace/widgetProps';
import { metrics } from '@/theme/metrics';

import { toHeaderName } from '../records';
import { useStructuredHeards } from '../useStructuredHeards';
import { CARD_COLUMNS, CARD_ROWS, type StructuredCardData } from './cardData';
import { StructuredHeardsMiniGrid } from './StructuredHeardsMiniGrid';
import { StructuredHeardsState } from './StructuredHeardsState';

/** The first records of a tab, on the card of its container. */
export function StructuredMiniHeards({
  widgetTabData,
  updatedData,
  isListFocused,
}: MiniWidgetProps<StructuredCardData>) {
  const { search, heardsState, wsSubscribeKeys, ...loads } = useStructuredHeards(
    transformStructuredheardsWidgetData(widgetTabData),
  );
  const cardData = useHeldWhileCovered(updatedData, isListFocused);
  const list = useCardList(cardData?.heardsData, heardsState);
  const hasList = getSettledList(cardData?.heardsData) !== undefined;

  useLoadOnCard(search, isListFocused, loads, hasList);

  const shown = cardData?.columnDef?.map(({ colId }) => colId) ?? [];
  const headers = Object.keys(list.data[0] ?? {})
    .filter((field) => shown.length === 0 || shown.includes(field))
    .slice(0, CARD_COLUMNS)
    .map((field) => ({ field, headerName: toHeaderName(field) }));

  return (
    <StructuredHeardsState list={wsSubscribeKeys && list} pointerEvents="none">
      <PanelView style={styles.panel} testId={`${widgetTabData.widgetId}-structured-grid-view`}>
        <StructuredHeardsMiniGrid data={list.data.slice(0, CARD_ROWS)} headers={headers} />
      </PanelView>
    </StructuredHeardsState>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, margin: metrics.gridStep, overflow: 'hidden' },
});
