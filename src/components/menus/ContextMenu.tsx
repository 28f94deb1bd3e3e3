import { StyleSheet } from 'react-native';

import { useThemeName } from '@/hooks/useThemeName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import type { WithoutHostProps } from '@/hub/overlays';
import type { Palette } from '@/theme/colors';
import { testIdProps } from '@/utils/testIdProps';

import { BottomSheet, type BottomSheetProps } from '../sheets/BottomSheet';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

const ROW_HEIGHT = 48;
const HANDLE_HEIGHT = 26;

export type ContextMenuItem = {
  /** Unique within the menu. */
  testId: string;
  /** The label, already translated. */
  value: string;
  action: () => void;
};

export type ContextMenuProps = BottomSheetProps & { items: readonly ContextMenuItem[] };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ContextMenu]: WithoutHostProps<ContextMenuProps>;
  }
}

/** A sheet with a plain list of text actions. */
export function ContextMenu({ items, ...sheet }: ContextMenuProps) {
  const styles = useThemeStyle(styleCreator);
  const themeName = useThemeName();
  const { visible, onDismiss } = sheet;

  return (
    <BottomSheet
      {...sheet}
      contentContainerStyle={{ height: (items.length + 1) * ROW_HEIGHT + HANDLE_HEIGHT }}
      theme={themeName}
    >
      {visible &&
        items.map(({ testId, value, action }) => (
          <PressArea
            {...testIdProps(testId, { accessibilityLabel: value })}
            accessibilityRole="button"
            accessible
            key={testId}
            onPress={() => {
              onDismiss?.();
              action();
            }}
            style={styles.row}
          >
            <Text style={styles.label}>{value}</Text>
          </PressArea>
        ))}
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: ROW_HEIGHT,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    label: { color: colors.link, fontSize: 16, lineHeight: 20 },
  });
