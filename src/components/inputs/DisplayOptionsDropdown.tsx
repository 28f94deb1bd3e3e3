import { useRef, useState } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useOnTurn } from '@/hooks/useOnTurn';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

type DisplayOptionsDropdownProps<Value> = {
  title: string;
  items: readonly { value: Value; name: string }[];
  value: Value;
  onSelect: (value: Value) => void;
  menuWidth?: number;
};

/** Shows the name of the current display option, and offers the others in a menu. */
export function DisplayOptionsDropdown<Value extends string>({
  title,
  items,
  value,
  onSelect,
  menuWidth = 204,
}: DisplayOptionsDropdownProps<Value>) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const anchor = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [place, setPlace] = useState<{ top: number; left: number }>();
  const name = items.find((item) => item.value === value)?.name ?? '';

  const open = () => {
    anchor.current?.measureInWindow((x, y, width, height) =>
      setPlace({ top: y + height, left: Math.max(x, x + width - menuWidth) }),
    );
    setIsOpen(true);
  };
  const close = () => setIsOpen(false);
  useTopic('close-drop-downs', close);
  useOnTurn(close);

  return (
    <View collapsable={false} ref={anchor} style={styles.row}>
      <Text brandColor="fadeText">{title}</Text>
      <Text brandColor="headText">{name}</Text>
      <Icon
        accessibilityLabel={`${title}${name}`}
        color={colors.label}
        containerStyle={styles.trigger}
        hitSlop={metrics.hitSlopExtraSmall}
        name="Tavrin/context_menu"
        onPress={open}
        size={20}
        testId="display-options-button"
      />
      <Modal
        transparent
        aria-label={title}
        onRequestClose={close}
        supportedOrientations={['portrait', 'landscape']}
        visible={isOpen}
      >
        <Pressable
          accessible={false}
          onPress={close}
          style={StyleSheet.absoluteFill}
          tabIndex={-1}
        />
        <View role="menu" style={[styles.menu, place ?? styles.unplaced, { width: menuWidth }]}>
          {items.map((item) => (
            <PressArea
              key={item.value}
              accessibilityRole="menuitem"
              onPress={() => {
                close();
                onSelect(item.value);
              }}
              style={styles.option}
            >
              <Text brandColor="headText" isBold={item.value === value}>
                {item.name}
              </Text>
            </PressArea>
          ))}
        </View>
      </Modal>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center' },
    trigger: { padding: metrics.gridStep },
    menu: {
      position: 'absolute',
      borderWidth: 1,
      borderColor: colors.border2,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
      boxShadow: `0 4px 8px ${colors.shadow1}`,
    },
    unplaced: { opacity: 0 },
    option: { justifyContent: 'center', height: 48, paddingHorizontal: 2 * metrics.gridStep },
  });
