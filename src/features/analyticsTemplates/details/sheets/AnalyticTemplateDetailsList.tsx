import { useState } from 'react';

import { RecordPager } from '@/components/pager/RecordPager';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import type { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';

import { getRowId } from '../../rows';
import { getRowTitle, joinFields } from '../../rowTexts';
import { useFlowNote } from '../../useFlowNote';
import { useTemplateRows, useView } from '../../useTemplateRows';
import { AnalyticTemplateDetails } from './AnalyticTemplateDetails';

type AnalyticTemplateDetailsParams = Template & {
  /** The row that was pressed. */
  initialItemId: string;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AnalyticTemplateDetails]: AnalyticTemplateDetailsParams;
  }
}

/** The fields and values of a template's rows, one page for each row. */
export function AnalyticTemplateDetailsList({
  sector,
  dataType,
  initialItemId,
  ...sheet
}: AnalyticTemplateDetailsParams & OverlayProps) {
  const template = { sector, dataType };
  const rows = useTemplateRows(template);
  const view = useView(template);
  const note = useFlowNote(template);
  const [turnedTo, setTurnedTo] = useState(() =>
    Math.max(
      0,
      rows.findIndex((row) => getRowId(row) === initialItemId),
    ),
  );
  const current = Math.min(turnedTo, rows.length - 1);
  const row = rows.at(current);

  return (
    <BottomSheet
      {...sheet}
      behavior="bottom"
      // The notice with the link to the chart stays.
      onClosePress={() => NavigationService.getOverlayManager()?.hide()}
      subTitle={dataType === ANALYTICS_DATA_TYPES.FlowVolume ? joinFields([view, note]) : undefined}
      title={row && getRowTitle(row, dataType)}
      withCloseButton
    >
      {row && (
        <RecordPager
          count={rows.length}
          current={current}
          onTurn={setTurnedTo}
          renderPage={(index) => (
            <AnalyticTemplateDetails
              isActive={index === current}
              item={rows[index]}
              template={template}
            />
          )}
        />
      )}
    </BottomSheet>
  );
}
