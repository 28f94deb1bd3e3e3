import { StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { configService } from '@/config/configService';
import type { Environment } from '@/config/environment';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type EnvironmentItemProps = {
  item: Environment;
  onPress: (item: Environment) => void;
};

/** A deployment of the service to which the app can be switched. */
export function EnvironmentItem({ item, onPress }: EnvironmentItemProps) {
  const styles = useThemeStyle(styleCreator);
  const isActive = configService.getEnv().name === item.name;

  return (
    <PressArea
      {...testIdProps(item.name, { selected: isActive, accessibilityLabel: item.name })}
      accessibilityRole="button"
      onPress={() => onPress(item)}
      style={[styles.card, isActive && styles.active]}
    >
      <Text isBold style={styles.name}>
        {item.name}
      </Text>
      <Text style={styles.label}>Tavrin:</Text>
      <Text style={styles.address}>{item.Tavrin}</Text>
      <Text style={styles.label}>Platform:</Text>
      <Text style={styles.address}>{item.Platform}</Text>
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: {
      padding: 1.5 * metrics.gridStep,
      borderWidth: 1,
      borderColor: colors.border2,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.fill,
      opacity: 0.6,
    },
    active: { borderColor: colors.accent, opacity: 1 },
    name: { paddingBottom: metrics.gridStep / 2, textTransform: 'uppercase' },
    label: { color: colors.label, fontSize: 12 },
    address: { fontSize: 13 },
  });
