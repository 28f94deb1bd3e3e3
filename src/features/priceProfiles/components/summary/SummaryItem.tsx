import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { PanelView, type PanelViewProps } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { ExpandButton } from './ExpandButton';

export type SummaryItemProps = Omit<PanelViewProps, 'children'> & {
  title: string;
  /** The name of the content for the screen reader's hint about expanding it. */
  a11yContext?: string;
  onExpandPress: () => void;
  /** Shows an indicator in place of the content. */
  loading?: boolean;
  children?: ReactNode;
};

/** A titled card that shows a part of something. */
export function SummaryItem({
  title,
  a11yContext = '',
  onExpandPress,
  loading = false,
  children,
  style,
  ...panel
}: SummaryItemProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <PanelView {...panel} accessible={false} style={[styles.card, style]}>
      <View style={styles.header}>
        <Text isBold isHeaderView numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <ExpandButton accessibilityLabel={`Expand ${a11yContext}`} onPress={onExpandPress} />
      </View>
      {loading ? <Loader style={styles.loader} /> : children}
    </PanelView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: { marginBottom: 2 * metrics.gridStep },
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      paddingVertical: 1.5 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
    title: { flex: 1, fontSize: 16 },
    loader: { padding: 4 * metrics.gridStep },
  });
