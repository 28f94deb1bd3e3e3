import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { metrics } from '@/theme/metrics';

import { readHeardText } from '../heardText';
import { useHeardPanel } from '../useHeardPanel';

type WorkspaceHeardItemProps = {
  item: HeardRecord;
  style?: StyleProp<ViewStyle>;
  onPress?: (item: HeardRecord) => void;
};

/** A heard in short. Memoised: every heard that arrives gives all rows below it another place. */
export const WorkspaceHeardItem = memo(function WorkspaceHeardItem({
  item,
  style,
  onPress,
}: WorkspaceHeardItemProps) {
  const { isTablet } = useTabletContext();
  const { body, timestamp, keyPage, panel } = useHeardPanel(item);
  const title = readHeardText(item.Headline) || body;

  return (
    <PanelView {...panel} onPress={onPress && (() => onPress(item))} style={[styles.card, style]}>
      <View style={styles.left}>
        <Text
          isBold
          accessibilityHint={AppConstants.DOUBLE_TAP_TO_ACTIVATE}
          accessibilityLabel={title}
          accessibilityRole="header"
          numberOfLines={2}
          testId={item.Headline}
          type="header"
        >
          {title}
        </Text>
        {item.Geography.length > 0 && (
          <Text brandColor="label" numberOfLines={1} type="small">
            {item.Geography.join(',')}
          </Text>
        )}
      </View>
      <View style={[styles.right, !isTablet && styles.rightOnPhone]}>
        {keyPage !== '' && (
          <Text
            accessibilityLabel={keyPage}
            brandColor="label"
            numberOfLines={1}
            style={styles.fact}
            type="small"
          >
            {keyPage}
          </Text>
        )}
        <Text
          brandColor="label"
          numberOfLines={1}
          style={styles.fact}
          testId="time-stamp"
          type="small"
        >
          {timestamp}
        </Text>
      </View>
    </PanelView>
  );
});

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 2 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingVertical: 1.5 * metrics.gridStep,
  },
  left: { flex: 1, gap: metrics.gridStep / 2 },
  right: { justifyContent: 'flex-end', gap: metrics.gridStep / 2, maxWidth: '20%' },
  // A fifth of a phone is too narrow for "12 minutes ago".
  rightOnPhone: { maxWidth: '40%' },
  fact: { textAlign: 'right' },
});
