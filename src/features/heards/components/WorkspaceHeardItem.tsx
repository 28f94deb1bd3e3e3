import { StyleSheet, View } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { getHtmlToPlainText } from '@/utils/htmlText';
import { memo } from '@/utils/memo';

import { readHeardText } from '../heardText';
import { useHeardPanel } from '../useHeardPanel';

type WorkspaceHeardItemProps = {
  item: HeardRecord;
  onPress?: (item: HeardRecord) => void;
};

const fact = { brandColor: 'label', numberOfLines: 1, type: 'small' } as const;

/** A short heard. Memoised, because every new heard moves all rows below it. */
export const WorkspaceHeardItem = memo(function WorkspaceHeardItem({
  item,
  onPress,
}: WorkspaceHeardItemProps) {
  const styles = useThemeStyle(styleCreator);
  const { body, spoken, timestamp, keyPage, panel } = useHeardPanel(item);
  const title = readHeardText(item.Headline) || body;

  return (
    <PanelView {...panel} onPress={onPress && (() => onPress(item))} style={styles.card}>
      <View style={styles.main}>
        <Text
          isBold
          accessibilityHint={AppConstants.DOUBLE_TAP_TO_ACTIVATE}
          accessibilityLabel={getHtmlToPlainText(item.Headline ?? '') || spoken}
          accessibilityRole="header"
          numberOfLines={3}
          style={styles.title}
          testId={item.Headline}
          type="header"
        >
          {title}
        </Text>
        {item.Geography.length > 0 && <Text {...fact}>{item.Geography.join(',')}</Text>}
      </View>
      <View style={styles.facts}>
        {keyPage !== '' && (
          <Text {...fact} accessibilityLabel={keyPage} style={styles.fact}>
            {keyPage}
          </Text>
        )}
        <Text {...fact} numberOfLines={2} style={styles.time} testId="time-stamp">
          {timestamp}
        </Text>
      </View>
    </PanelView>
  );
});

const step = metrics.gridStep;

// On a phone the facts stand below the title, which ends in the price and needs the whole width.
const styleCreator = (colors: Palette) => {
  const row = {
    paddingVertical: 1.5 * step,
    borderRadius: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.fadeLine,
  };
  return StyleSheet.create({
    card: { ...row, gap: step / 2 },
    card_$tablet: { ...row, flexDirection: 'row', gap: 2 * step },
    main: { gap: step / 2 },
    main_$tablet: { flex: 1, gap: step / 2 },
    title: { fontSize: 14, lineHeight: 19 },
    title_$tablet: { fontSize: 16, lineHeight: 21 },
    facts: { flexDirection: 'row', gap: step },
    facts_$tablet: {
      flexDirection: 'column',
      justifyContent: 'flex-end',
      gap: step / 2,
      maxWidth: '30%',
    },
    fact: { flexShrink: 1, textAlign: 'right' },
    time: { textAlign: 'right' },
  });
};
