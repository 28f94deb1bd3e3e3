import { PureComponent, type ReactElement, type Ref } from 'react';
import type {
  AccessibilityValue,
  Animated,
  GestureResponderEvent,
  Insets,
  StyleProp,
  TextProps as NativeTextProps,
  TextStyle,
  View,
  ViewStyle,
} from 'react-native';

import { platformName } from '@/platform/device/device';
import type { IconName } from '@/theme/iconGlyphTable';
import { testIdProps } from '@/utils/testIdProps';

import { Loader } from '../feedback/Loader';
import { PressArea } from '../touch/PressArea';
import { Glyph } from './Glyph';

export type { IconName };

export type IconProps = Omit<NativeTextProps, 'style' | 'onPress' | 'testID' | 'children'> & {
  name: IconName;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
  /** Base of the test id, which ends in "-icon"; the glyph name when absent. */
  testId?: string;
  /** Makes the glyph itself a stop of the screen reader. */
  nonTouchableAccessible?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  /** Style of the touch area; may hold animated values. */
  containerStyle?: StyleProp<ViewStyle> | Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  pressAreaRef?: Ref<View>;
  disabled?: boolean;
  /**
   * Draws an activity indicator instead of the glyph, and takes no presses. The button stays where it
   * is, and so does the focus of a keyboard or screen reader.
   */
  isLoading?: boolean;
  hitSlop?: Insets | number;
  checked?: boolean;
  selected?: boolean;
  accessibilityValue?: AccessibilityValue;
};

export class Icon extends PureComponent<IconProps> {
  _wrapTouchable(element: ReactElement) {
    const {
      name,
      testId,
      onPress,
      containerStyle,
      pressAreaRef,
      disabled,
      isLoading,
      hitSlop,
      checked,
      selected,
      accessibilityLabel,
      accessibilityValue,
      accessibilityHint,
      importantForAccessibility = 'yes',
      accessibilityElementsHidden = false,
    } = this.props;
    if (!onPress) return element;

    const glyph = name.split('/')[1] ?? '';
    return (
      <PressArea
        {...testIdProps(`${testId ?? glyph}-icon`, {
          accessibilityLabel: accessibilityLabel ?? glyph,
          checked,
          selected,
        })}
        accessibilityElementsHidden={accessibilityElementsHidden}
        accessibilityHint={accessibilityHint}
        accessibilityRole="button"
        accessibilityValue={accessibilityValue}
        disabled={disabled || isLoading}
        hitSlop={hitSlop}
        importantForAccessibility={importantForAccessibility}
        onPress={onPress}
        ref={pressAreaRef}
        style={containerStyle}
      >
        {element}
      </PressArea>
    );
  }

  override render() {
    const {
      name,
      testId,
      accessibilityLabel,
      nonTouchableAccessible = false,
      containerStyle: _containerStyle,
      pressAreaRef: _pressAreaRef,
      onPress,
      isLoading,
      checked: _checked,
      selected: _selected,
      ...rest
    } = this.props;
    if (isLoading) {
      return this._wrapTouchable(<Loader size={(rest.size ?? 20) * 0.75} style={rest.style} />);
    }
    const glyph = name.split('/')[1] ?? '';

    // In a browser, screen readers find both elements of a button, so only the outer one gets a
    // name.
    const isNamedOutside = Boolean(onPress) && platformName === 'web';

    return this._wrapTouchable(
      <Glyph
        {...rest}
        {...(isNamedOutside
          ? { accessibilityLabel: undefined, accessibilityValue: undefined }
          : testIdProps(`${testId ?? glyph}-icon`, { accessibilityLabel }))}
        accessible={nonTouchableAccessible}
        name={name}
      />,
    );
  }
}
