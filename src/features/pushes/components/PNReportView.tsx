import { StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { ReportMimeType } from '@/constants/contentEnums';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { Overlays } from '@/hub/names';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { showFromPush } from '../openFromPush';

/** What the card reads of a report. */
type PushedReport = {
  Id?: string;
  ReportName?: string;
  ReportTitle?: string;
  Summary?: string;
  Publication?: readonly string[];
  PublicationGrouping?: readonly { Id?: string }[];
  ParsedMimeType?: string;
};

type PNReportViewProps = { item: PushedReport; onPress: () => void };

/** The report that a push is about. */
export function PNReportView({ item, onPress }: PNReportViewProps) {
  const styles = useThemeStyle(styleCreator);
  const title = item.ReportName || item.Publication?.[0] || '';

  const open = () => {
    showFromPush({
      id: Overlays.DocumentViewer,
      params: {
        title,
        id: item.PublicationGrouping?.[0]?.Id || item.Id || '',
        mimeType: item.ParsedMimeType || ReportMimeType.PDF,
        commodity: '',
      },
    });
    onPress();
  };

  return (
    <PressArea accessibilityRole="button" onPress={open} style={styles.card} testID="report-item">
      <Text numberOfLines={2} type="header">
        {title}
      </Text>
      {!!item.ReportTitle && item.ReportTitle !== title && (
        <Text isBold numberOfLines={2} style={styles.line}>
          {item.ReportTitle}
        </Text>
      )}
      {!!item.Summary && (
        <Text numberOfLines={2} style={styles.line}>
          {item.Summary}
        </Text>
      )}
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: {
      padding: 2 * metrics.gridStep,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
    },
    line: { marginTop: metrics.gridStep },
  });
