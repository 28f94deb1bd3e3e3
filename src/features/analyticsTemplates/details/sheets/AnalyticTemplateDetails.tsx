import { StyleSheet, View } from 'react-native';

import type { Template } from '@/features/analytics/types';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

import { asSeries, type TemplateRow } from '../../rows';
import { hasViews } from '../../views';
import { AnalyticDetailsDataList } from './AnalyticDetailsDataList';
import { AnalyticDetailsMetadataList } from './AnalyticDetailsMetadataList';
import { LINE_HEIGHT } from './DetailLine';

type AnalyticTemplateDetailsProps = {
  template: Template;
  item: TemplateRow;
  /** This is the page in the middle. Only that one loads more values. */
  isActive: boolean;
};

/** One page of the details: what describes the row, and its values. */
export function AnalyticTemplateDetails({
  template,
  item,
  isActive,
}: AnalyticTemplateDetailsProps) {
  const { isPortrait } = useOrientationContext();
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  // A line that is cut in half shows that there are more.
  const maxHeight = (isTablet ? 13.25 : 9.25) * LINE_HEIGHT;
  const series = hasViews(template.dataType) ? undefined : asSeries(item);

  return (
    <View style={[styles.fill, !isPortrait && styles.across]} testID="analytic-details-page">
      {series && (
        <View
          style={[
            isPortrait ? [styles.above, { maxHeight }] : styles.beside,
            { borderColor: colors.background },
          ]}
        >
          <AnalyticDetailsMetadataList item={series} template={template} />
        </View>
      )}
      <AnalyticDetailsDataList isActive={isActive} item={item} template={template} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  across: { flexDirection: 'row' },
  above: { borderBottomWidth: metrics.gridStep },
  beside: { flex: 1, borderRightWidth: metrics.gridStep },
});
