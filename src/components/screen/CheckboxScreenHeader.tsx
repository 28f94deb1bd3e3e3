import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

export type CheckboxScreenHeaderProps = {
  title: string;
  /** Text after the number of selected entries. */
  subTitle: string;
  selectedCount: number;
};

/** The head of a screen on which entries are ticked. */
export function CheckboxScreenHeader({
  title,
  subTitle,
  selectedCount,
}: CheckboxScreenHeaderProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View style={styles.bar}>
      <Text isBold style={styles.title}>
        {title}
      </Text>
      <Text brandColor="label" type="small">
        {`${selectedCount} ${subTitle}`}
      </Text>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    bar: {
      zIndex: 1,
      justifyContent: 'center',
      height: 6 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      backgroundColor: colors.panel,
      boxShadow: `0 4px 4px ${colors.shadow1}`,
    },
    title: { fontSize: 16 },
  });
