import { StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';

import { Icon, type IconName } from '../Icon';
import { Text } from '../Text';

const createButton = (name: IconName, accessibilityLabel: string) => (onPress: () => void) => (
  <Icon
    accessibilityLabel={accessibilityLabel}
    hitSlop={metrics.hitSlopExtraSmall}
    name={name}
    onPress={onPress}
    size={20}
    style={styles.icon}
  />
);

export const renderResetButton = createButton('FontAwesome/refresh', 'Reset');
export const renderBackButton = createButton('FontAwesome5/arrow-left', 'Back');
export const renderCloseButton = createButton('Tavrin/cross', 'Close');

/** The title between the buttons of a map tool's menu. */
export const renderToolTitle = (title: string) => (
  <Text isBold isHeaderView numberOfLines={1} style={styles.title}>
    {title}
  </Text>
);

const styles = StyleSheet.create({ icon: {}, title: { fontSize: 16 } });
