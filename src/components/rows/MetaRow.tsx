import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Text } from '../text/Text';

export type MetaRowProps = {
  title: string;
  value?: string;
  testId?: string;
  topBorder?: boolean;
  /** Half the width, value on the left. */
  isGridView?: boolean;
  /** Value below the title. */
  isMiniView?: boolean;
};

/** One field of a record: its title and its value. */
export function MetaRow({
  title,
  value,
  testId,
  topBorder = false,
  isGridView = false,
  isMiniView = false,
}: MetaRowProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View
      {...testIdProps(testId, { accessibilityLabel: title })}
      accessible
      accessibilityValue={{ text: value }}
      style={[
        styles.row,
        isGridView && styles.gridRow,
        isMiniView && styles.miniRow,
        topBorder && styles.topBorder,
      ]}
    >
      <Text
        isBold
        style={[styles.title, isGridView && styles.gridTitle, isMiniView && styles.miniText]}
      >
        {title}
      </Text>
      <Text style={[styles.value, isGridView && styles.gridValue, isMiniView && styles.miniText]}>
        {value}
      </Text>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      width: '100%',
      maxWidth: '100%',
      paddingVertical: metrics.gridStep,
      borderBottomWidth: 1,
      borderColor: colors.border2,
    },
    gridRow: { maxWidth: '50%' },
    miniRow: { flexDirection: 'column', alignItems: 'flex-start', borderBottomWidth: 0 },
    topBorder: { borderTopWidth: 1 },
    title: { flexGrow: 0.8, flexShrink: 1, color: colors.label },
    // A long title or value may take more than its share.
    value: {
      flexGrow: 1.2,
      flexShrink: 1,
      textAlign: 'right',
      color: colors.bodyText,
      ...tabularFigures,
    },
    gridTitle: { flexBasis: 0 },
    gridValue: { flexBasis: 0, textAlign: 'left', color: colors.headText },
    miniText: { flex: 0, flexBasis: 'auto', width: '100%', textAlign: 'left' },
  });
