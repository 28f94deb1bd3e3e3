import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

import type { Palette } from './colors';

const TABLET_MARKER = '_$tablet';

export type ThemeLayout = {
  /** True except on tablets whose caller follows the orientation. */
  isPortrait: boolean;
  isTablet: boolean;
};

export type NamedStyles<Styles> = { [Name in keyof Styles]: ViewStyle | TextStyle | ImageStyle };

/**
 * Writes a component's styles for one theme and device. A pure function, defined once beside its
 * component. An entry whose name ends in "_$tablet" replaces the whole entry of the same name on
 * tablets.
 */
export type StyleCreator<Styles extends NamedStyles<Styles>> = (
  colors: Palette,
  layout: ThemeLayout,
) => Styles;

export type ThemeStyles<Styles> = {
  [Name in keyof Styles as Name extends `${string}_$tablet` ? never : Name]: Styles[Name];
};

function pickForDevice<Styles extends NamedStyles<Styles>>(styles: Styles, isTablet: boolean) {
  const picked: Record<string, unknown> = {};
  const forTablet: Record<string, unknown> = {};
  for (const [name, style] of Object.entries(styles)) {
    if (name.includes(TABLET_MARKER)) forTablet[name.replace(TABLET_MARKER, '')] = style;
    else picked[name] = style;
  }
  return (isTablet ? { ...picked, ...forTablet } : picked) as ThemeStyles<Styles>;
}

type Variant = ThemeLayout & { colors: Palette; styles: unknown };

const variantsOf = new WeakMap<object, Variant[]>();

/** The styles of one theme and device; every component that shares a creator shares its styles. */
export function themeStyles<Styles extends NamedStyles<Styles>>(
  styleCreator: StyleCreator<Styles>,
  colors: Palette,
  { isPortrait, isTablet }: ThemeLayout,
): ThemeStyles<Styles> {
  const variants = variantsOf.get(styleCreator) ?? [];
  variantsOf.set(styleCreator, variants);

  const known = variants.find(
    (variant) =>
      variant.colors === colors &&
      variant.isPortrait === isPortrait &&
      variant.isTablet === isTablet,
  );
  if (known) return known.styles as ThemeStyles<Styles>;

  const styles = pickForDevice(styleCreator(colors, { isPortrait, isTablet }), isTablet);
  variants.push({ colors, isPortrait, isTablet, styles });
  return styles;
}
