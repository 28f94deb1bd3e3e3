import { StyleSheet, Text, type TextProps } from 'react-native';

import { iconGlyphTable, type IconName } from '@/theme/iconGlyphTable';
import { getOwn } from '@/utils/getOwn';
import { memo } from '@/utils/memo';

type GlyphProps = TextProps & { name: IconName; size?: number; color?: string };

/** One icon of the icon font. A browser updates it by itself when the font arrives later. */
export const Glyph = memo(function Glyph({ name, size = 12, color, style, ...rest }: GlyphProps) {
  const code = getOwn(iconGlyphTable, name);
  return (
    <Text {...rest} style={[{ fontSize: size, color }, style, styles.glyph]}>
      {code === undefined ? '?' : String.fromCodePoint(code)}
    </Text>
  );
});

const styles = StyleSheet.create({
  glyph: { fontFamily: 'IcoMoon', fontWeight: 'normal', fontStyle: 'normal', userSelect: 'none' },
});
