import { type AccessibilityProps, StyleSheet } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { isIOS, isTablet } from '@/platform/device/device';
import type { OwnGlyphName } from '@/theme/iconGlyphTable';
import { metrics } from '@/theme/metrics';

/** One button of the workspace's bar. */
export type BottomMenuLinkItem = {
  icon: OwnGlyphName;
  label: string;
  /** Read by screen readers, followed by " menu". */
  accessibilityLabel: string;
  testID: string;
  callback: () => void;
};

export const BAR_HEIGHT = 56;

export const getSpokenButton = (name: string) => `${name} menu${isIOS ? ' button' : ''}`;

export function BottomMenuIcon({
  icon,
  label,
  accessibilityLabel,
  callback,
  testID,
  ...accessibility
}: BottomMenuLinkItem & AccessibilityProps) {
  const colors = useAppColors();
  return (
    <PressArea
      {...accessibility}
      accessible
      accessibilityLabel={getSpokenButton(accessibilityLabel)}
      accessibilityRole="button"
      onPress={callback}
      style={styles.button}
      testID={testID}
    >
      <Icon color={colors.bodyText} name={`Tavrin/${icon}`} size={22} />
      <Text accessible={false} numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  button: {
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    // Less beside another app.
    minWidth: 58,
    width: isTablet ? 84 : undefined,
    height: BAR_HEIGHT,
    paddingHorizontal: metrics.gridStep / 2,
  },
  label: { fontSize: 12, lineHeight: 16 },
});
