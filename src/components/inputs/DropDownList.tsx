import { Animated, Modal, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useOpacityAnimation } from '@/hooks/animation/useOpacityAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { useBackButton } from '@/hooks/useBackButton';
import { useOnTurn } from '@/hooks/useOnTurn';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import { t } from '@/i18n/t';
import { platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { FlatList } from '../lists/FlatList';
import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import type { DropDownItem, DropDownProps } from './dropDownTypes';

const isWeb = platformName === 'web';

/** The place of the header in the window. */
export type Anchor = { x: number; y: number; width: number; height: number };

type DropDownListProps = Pick<
  DropDownProps,
  'items' | 'dropDownDirection' | 'itemSeparator' | 'dropDownContainerStyle'
> & {
  /** Without it the list fills the screen. */
  anchor?: Anchor;
  value: unknown;
  onPick: (item: DropDownItem) => void;
  onClose: () => void;
};

const GAP = 2 * metrics.gridStep;
const MAX_HEIGHT = 360;
/** With less room than this below the header, the list opens above it. */
const MIN_ROOM = 160;

function placeList(
  { x, y, width, height }: Anchor,
  windowHeight: number,
  direction: DropDownProps['dropDownDirection'],
) {
  const above = y - 2 * GAP;
  const below = windowHeight - y - height - 2 * GAP;
  const opensAbove = direction === 'TOP' || (below < MIN_ROOM && above > below);
  const place = { left: x, width, maxHeight: Math.min(opensAbove ? above : below, MAX_HEIGHT) };
  return opensAbove
    ? { ...place, bottom: windowHeight - y + GAP }
    : { ...place, top: y + height + GAP };
}

/** The open list of a `DropDown`, over everything else on screen. */
export function DropDownList({
  anchor,
  items,
  value,
  onPick,
  onClose,
  dropDownDirection,
  itemSeparator = true,
  dropDownContainerStyle,
}: DropDownListProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const { height } = useWindowDimensions();
  // On phones an open modal alone gets the back button; in a browser the last listener does.
  useBackButton(onClose);
  useTopic('close-drop-downs', onClose);
  useOnTurn(() => anchor && onClose());
  const opacity = useOpacityAnimation(true, { duration: 120 });

  const renderItem = (item: DropDownItem, index: number) => {
    const isSelected = item.value === value;
    const separator = itemSeparator && index > 0 && styles.separated;
    if (item.selectable === false) {
      return (
        <Text isHeaderView style={[styles.heading, separator]} type="small">
          {item.label}
        </Text>
      );
    }
    return (
      <PressArea
        accessibilityLabel={item.label}
        accessibilityRole="menuitem"
        role={isWeb ? 'option' : undefined}
        accessibilityState={{ selected: isSelected }}
        onPress={() => onPick(item)}
        style={[styles.item, separator]}
        testID={item.label}
      >
        <Text numberOfLines={2} style={styles.label}>
          {item.label}
        </Text>
        {isSelected && <Icon color={colors.link} name="MaterialCommunityIcons/check" size={20} />}
      </PressArea>
    );
  };

  const name =
    items.find((item) => item.value === value)?.label ?? t('contextMenuOptions.options.title');
  // The types of the phones lack this role.
  const listbox: object = { role: 'listbox', 'aria-label': name };
  const list = (
    <View {...(isWeb && listbox)} style={styles.choices}>
      <FlatList
        data={items}
        extraData={value}
        keyExtractor={(item, index) => `${index} ${item.label}`}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item, index }) => renderItem(item, index)}
      />
    </View>
  );

  return (
    <Modal
      transparent
      aria-label={name}
      animationType="none"
      onRequestClose={isWeb ? undefined : onClose}
      supportedOrientations={['portrait', 'landscape']}
    >
      {anchor ? (
        <>
          <Pressable accessible={false} onPress={onClose} style={styles.behind} tabIndex={-1} />
          <Animated.View
            style={[
              styles.list,
              placeList(anchor, height, dropDownDirection),
              dropDownContainerStyle,
              opacity,
            ]}
          >
            {list}
          </Animated.View>
        </>
      ) : (
        <SafeAreaView style={styles.screen}>
          <View style={styles.screenHeader}>
            <Text isHeaderView type="header">
              {t('common.selectDropdown')}
            </Text>
            <Icon
              accessibilityLabel="close"
              color={colors.grey33}
              hitSlop={metrics.hitSlopSmall}
              name="Tavrin/cross"
              onPress={onClose}
              size={22}
            />
          </View>
          {list}
        </SafeAreaView>
      )}
    </Modal>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    choices: { flexGrow: 1, flexShrink: 1 },
    behind: StyleSheet.absoluteFill,
    list: {
      position: 'absolute',
      overflow: 'hidden',
      paddingHorizontal: metrics.gridStep,
      borderWidth: 1,
      borderRadius: metrics.gridStep / 2,
      borderColor: colors.border2,
      backgroundColor: colors.panel,
      boxShadow: `0 8px 24px ${colors.shadow1}`,
    },
    item: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 44,
      paddingHorizontal: metrics.gridStep,
      paddingVertical: metrics.gridStep,
    },
    separated: { borderTopWidth: 1, borderTopColor: colors.fadeLine },
    label: { flex: 1, fontSize: 16, color: colors.headText },
    heading: {
      paddingHorizontal: metrics.gridStep,
      paddingTop: 2 * metrics.gridStep,
      paddingBottom: metrics.gridStep,
      color: colors.label,
    },
    screen: { flex: 1, paddingHorizontal: 2 * metrics.gridStep, backgroundColor: colors.panel },
    screenHeader: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 56,
    },
  });
