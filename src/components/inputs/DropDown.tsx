import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Icon } from '../pictures/Icon';
import { SafeAreaViewHOC } from '../screen/SafeAreaViewHOC';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import { type Anchor, DropDownList } from './DropDownList';
import type { DropDownHandle, DropDownItem, DropDownProps } from './dropDownTypes';

export type { DropDownHandle, DropDownItem, DropDownProps };

function Picker({
  ref,
  items,
  defaultValue,
  onSetValue,
  placeholder = t('common.selectDropdown'),
  label,
  viewStateChange,
  defaultSelected = 1,
  disabled = false,
  isNarrow = false,
  listMode = 'FLATLIST',
  dropDownDirection = 'BOTTOM',
  itemSeparator = true,
  containerStyle,
  dropDownContainerStyle,
}: DropDownProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const [isScreenReaderOn] = useAccessibility();
  const header = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [anchor, setAnchor] = useState<Anchor>();

  const [value, setValue] = useState(defaultValue);
  const [seenDefault, setSeenDefault] = useState(defaultValue);
  if (defaultValue !== seenDefault) {
    setSeenDefault(defaultValue);
    setValue(defaultValue);
  }

  useImperativeHandle(ref, () => ({ close: () => setIsOpen(false) }));

  const tellState = useEffectEvent((isNowOpen: boolean) => viewStateChange?.(isNowOpen));
  useEffect(() => void tellState(isOpen), [isOpen]);

  const isModal = listMode === 'MODAL' || isScreenReaderOn;
  const isFixed = items.length === 1 && defaultSelected === 1;
  const selected = items.find((item) => item.value === value);
  const shown = selected?.label ?? placeholder;

  const open = () => {
    if (isModal) {
      setIsOpen(true);
      return;
    }
    header.current?.measureInWindow((x, y, width, height) => {
      setAnchor({ x, y, width, height });
      setIsOpen(true);
    });
  };
  const pick = (item: DropDownItem) => {
    setIsOpen(false);
    if (item.value === value) return;
    setValue(item.value);
    onSetValue?.(item.value);
  };

  return (
    <View style={styles.container}>
      <PressArea
        {...testIdProps('dropDownPicker', {
          accessibilityLabel: label ? `${label}, ${shown}` : shown,
        })}
        ref={header}
        accessibilityRole={items.length === 1 ? 'header' : 'button'}
        accessibilityState={{ expanded: isOpen, disabled: isFixed || disabled }}
        disabled={isFixed || disabled}
        onPress={open}
        style={[styles.header, isNarrow && styles.narrowHeader, containerStyle]}
      >
        <Text numberOfLines={1} style={[styles.label, !selected && styles.placeholder]}>
          {shown}
        </Text>
        {!isFixed && (
          <Icon
            accessibilityLabel="dropdown"
            color={colors.bodyText}
            name="Tavrin/arrow"
            size={22}
            style={isOpen ? styles.arrowUp : styles.arrowDown}
            testId="dropdown"
          />
        )}
      </PressArea>
      {isOpen && (
        <DropDownList
          anchor={isModal ? undefined : anchor}
          dropDownContainerStyle={dropDownContainerStyle}
          dropDownDirection={dropDownDirection}
          itemSeparator={itemSeparator}
          items={items}
          onClose={() => setIsOpen(false)}
          onPick={pick}
          value={value}
        />
      )}
    </View>
  );
}

/** The single-choice picker: a framed header that opens a list of choices. */
export const DropDown = SafeAreaViewHOC(Picker) as <Value>(
  props: DropDownProps<Value>,
) => ReturnType<typeof Picker>;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { marginHorizontal: 2 * metrics.gridStep },
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      overflow: 'hidden',
      height: 9 * metrics.gridStep,
      marginVertical: 2 * metrics.gridStep,
      paddingVertical: metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      borderWidth: 1,
      borderRadius: metrics.gridStep / 2,
      borderColor: colors.border2,
      backgroundColor: colors.panel,
    },
    narrowHeader: { height: 5 * metrics.gridStep, paddingVertical: 0 },
    label: { flex: 1, fontSize: 16, color: colors.headText },
    placeholder: { color: colors.fadeText },
    arrowDown: { transform: [{ rotate: '90deg' }] },
    arrowUp: { transform: [{ rotate: '-90deg' }] },
  });
