import type { ReactNode } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  Text as NativeText,
  type TextProps as NativeTextProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { platformName } from '@/platform/device/device';
import { type ColorKey, colors, type Palette } from '@/theme/colors';
import { runningFigures, tabularFigures, typefaces } from '@/theme/fonts';
import { themeStyles } from '@/theme/themeStyles';

import { PressArea, type PressAreaProps } from '../touch/PressArea';

/** The kinds of text. What a kind does not set comes from `default`. */
export type TextType = 'default' | 'header' | 'caption' | 'body' | 'small' | 'error' | 'link';

export type TextProps = Omit<NativeTextProps, 'style' | 'testID' | 'role'> & {
  type?: TextType;
  isBold?: boolean;
  style?: StyleProp<TextStyle>;
  /** A colour value; wins over `style`. */
  color?: string;
  /** A key of the current palette; wins over everything. */
  brandColor?: ColorKey;
  /** Takes the dark palette whatever the theme. */
  useDarkTheme?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  /** Style of the touch area around a pressable text. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Enlarges that touch area. */
  hitSlop?: PressAreaProps['hitSlop'];
  disabled?: boolean;
  testId?: string;
  accessibilityRole?: AccessibilityRole;
  /** Gives a text that is not pressable the role "header". */
  isHeaderView?: boolean;
  /** Overrides `importantForAccessibility` on the text inside its touch area. */
  textImportantForAccessibility?: NativeTextProps['importantForAccessibility'];
  children?: ReactNode;
};

/** The themed text of the app; with `onPress` it is a button. */
export function Text({
  type,
  isBold = false,
  style,
  color,
  brandColor,
  useDarkTheme = false,
  onPress,
  containerStyle,
  disabled,
  testId = onPress ? 'touchable-component' : 'text-component',
  isHeaderView = false,
  accessibilityRole = roleOf(Boolean(onPress), isHeaderView),
  accessibilityLabel,
  accessibilityState,
  accessibilityValue,
  accessible,
  importantForAccessibility = 'yes',
  textImportantForAccessibility,
  accessibilityHint,
  hitSlop,
  onLongPress,
  children,
  ...rest
}: TextProps) {
  const appColors = useAppColors();
  const palette = useDarkTheme ? colors.dark : appColors;
  const kinds = themeStyles(kindCreator, palette, ANY_LAYOUT);

  const identity = {
    testID: testId,
    accessibilityLabel,
    accessibilityHint,
    accessibilityRole,
    accessibilityState,
    accessibilityValue,
  };
  // In a browser, screen readers find both elements of a button, so only the outer one gets a name.
  const isNamedOutside = Boolean(onPress) && platformName === 'web';

  const text = (
    <NativeText
      {...rest}
      {...(!onPress && { onLongPress })}
      {...accessibilityProps({
        ...(!isNamedOutside && identity),
        accessible,
        importantForAccessibility: textImportantForAccessibility ?? importantForAccessibility,
      })}
      style={[
        kinds.default,
        type && kinds[type],
        isBold && kinds.bold,
        style,
        color !== undefined && { color },
        brandColor !== undefined && { color: palette[brandColor] },
      ]}
    >
      {children}
    </NativeText>
  );
  if (!onPress) return text;

  return (
    <PressArea
      {...identity}
      accessible
      disabled={disabled}
      hitSlop={hitSlop}
      importantForAccessibility={importantForAccessibility}
      onLongPress={onLongPress}
      onPress={onPress}
      style={containerStyle}
    >
      {text}
    </PressArea>
  );
}

const roleOf = (isPressable: boolean, isHeaderView: boolean): AccessibilityRole => {
  if (isPressable) return 'button';
  return isHeaderView ? 'header' : 'text';
};

/** Text looks the same on every device, so each palette needs one set of styles. */
const ANY_LAYOUT = { isPortrait: true, isTablet: false };

const kindCreator = (palette: Palette) =>
  StyleSheet.create({
    default: {
      fontSize: 14,
      color: palette.headText,
      ...typefaces.regular,
      ...tabularFigures,
    },
    header: { fontSize: 16, ...typefaces.bold, ...runningFigures },
    caption: {
      fontSize: 16,
      textTransform: 'uppercase',
      ...typefaces.bold,
      ...runningFigures,
    },
    body: { fontSize: 14, ...typefaces.regular, ...runningFigures },
    small: { fontSize: 12, ...typefaces.regular },
    error: { fontSize: 12, color: palette.error, ...typefaces.regular },
    link: { color: palette.link },
    bold: typefaces.bold,
  });
