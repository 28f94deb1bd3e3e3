import { useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { languageList } from '@/i18n/languageList';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Loader } from '../feedback/Loader';
import { Icon, type IconName } from '../pictures/Icon';
import { Text } from '../text/Text';

export type SwitcherItem<Key extends string = string> = {
  /** Identity and test id of the option. */
  key: Key;
  /** Shown when the option has no icon. */
  label?: string;
  icon?: IconName;
  /** What a screen reader reads for an icon; the key when empty. */
  accessibilityLabel?: string;
};

export type SwitcherProps<Key extends string = string> = {
  items: readonly SwitcherItem<Key>[];
  activeItemKey?: Key;
  /** The pressed option shows an activity indicator until the returned promise settles. */
  onActiveItemChange?: (item: SwitcherItem<Key>) => void | Promise<unknown>;
  /** Options that show an activity indicator and cannot be pressed. */
  itemLoaders?: Partial<Record<Key, boolean>>;
  /** Shows the control even when it has fewer than two options. */
  isFrequency?: boolean;
  importantForAccessibility?: ViewProps['importantForAccessibility'];
  style?: StyleProp<ViewStyle>;
  itemContainerStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  labelStyle?: StyleProp<TextStyle>;
};

export function Switcher<Key extends string = string>({
  items,
  activeItemKey,
  onActiveItemChange,
  itemLoaders,
  isFrequency = false,
  importantForAccessibility = 'auto',
  style,
  itemContainerStyle,
  iconStyle,
  labelStyle,
}: SwitcherProps<Key>) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const [pendingKey, setPendingKey] = useState<Key>();
  const activeKey = pendingKey ?? activeItemKey;

  if (items.length < 2 && !isFrequency) return null;

  const handlePress = (item: SwitcherItem<Key>) => () => {
    if (item.key === activeKey) return;
    const change = onActiveItemChange?.(item);
    if (!(change instanceof Promise)) return;
    const settle = () => setPendingKey(undefined);
    setPendingKey(item.key);
    // The caller handles a failure; it has the same promise.
    change.then(settle, settle);
  };

  const renderItem = (item: SwitcherItem<Key>, index: number) => {
    const isActive = item.key === activeKey;
    const containerStyle = [
      styles.item,
      index === 0 && styles.first,
      index === items.length - 1 && styles.last,
      isActive && styles.activeItem,
      itemContainerStyle,
    ];

    if (itemLoaders?.[item.key] || item.key === pendingKey) {
      return (
        <View key={item.key} style={containerStyle}>
          <Loader />
        </View>
      );
    }
    if (item.icon) {
      return (
        <Icon
          key={item.key}
          accessibilityLabel={item.accessibilityLabel || item.key}
          containerStyle={containerStyle}
          name={item.icon}
          onPress={handlePress(item)}
          selected={isActive}
          size={isTablet ? 22 : 20}
          style={[styles.content, isActive && styles.activeContent, iconStyle]}
          testId={item.key}
        />
      );
    }
    return (
      <Text
        key={item.key}
        accessibilityLabel={spokenLabel(item.label)}
        accessibilityState={{ selected: isActive }}
        containerStyle={containerStyle}
        importantForAccessibility={importantForAccessibility}
        onPress={handlePress(item)}
        style={[styles.label, styles.content, isActive && styles.activeContent, labelStyle]}
        testId={item.key}
        textImportantForAccessibility="no"
      >
        {item.label}
      </Text>
    );
  };

  return <View style={[styles.row, style]}>{items.map(renderItem)}</View>;
}

/** "ES" is read as "ES Spanish". */
function spokenLabel(label?: string): string | undefined {
  if (!label) return undefined;
  const language = languageList.find(({ value }) => value === label.toLowerCase());
  return language?.label ? `${label} ${language.label}` : label;
}

const RADIUS = metrics.gridStep / 2;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap' },
    item: {
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: 5 * metrics.gridStep,
      minHeight: 4 * metrics.gridStep,
      paddingHorizontal: metrics.gridStep,
      borderWidth: 0.5,
      borderColor: colors.fadeLine,
      backgroundColor: colors.fill,
    },
    first: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
    last: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
    activeItem: { borderColor: colors.label, backgroundColor: colors.fadeLine },
    label: { fontSize: 16 },
    content: { color: colors.fadeText },
    activeContent: { color: colors.headText },
  });
