import { ReportMimeType } from '@/constants/contentEnums';
import { ReportItem } from '@/features/reports/components/ReportItem';
import { Overlays } from '@/hub/names';
import type { ReportRecord } from '@/records/reports/types';

import { showFromPush } from '../openFromPush';

type PNReportViewProps = { item: ReportRecord; onPress: () => void };

/** The report that a push is about. */
export function PNReportView({ item, onPress }: PNReportViewProps) {
  const open = () => {
    showFromPush({
      id: Overlays.DocumentViewer,
      params: {
        title: item.ReportName || item.Publication?.[0] || '',
        id: item.PublicationGrouping?.[0]?.Id || item.Id,
        mimeType: item.ParsedMimeType || ReportMimeType.PDF,
        commodity: '',
      },
    });
    onPress();
  };

  return (
    <ReportItem
      isContextMenuVisible={false}
      item={item}
      onPress={open}
      showFooter={false}
      showTags={false}
    />
  );
}
