import AntDesign from '@expo/vector-icons/AntDesign';
import createIconSet from '@expo/vector-icons/createIconSet';
import Entypo from '@expo/vector-icons/Entypo';
import EvilIcons from '@expo/vector-icons/EvilIcons';
import Feather from '@expo/vector-icons/Feather';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import FontAwesome6 from '@expo/vector-icons/FontAwesome6';
import Foundation from '@expo/vector-icons/Foundation';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import Octicons from '@expo/vector-icons/Octicons';
import SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';
import Zocial from '@expo/vector-icons/Zocial';
import type { ComponentType } from 'react';
import type { TextProps } from 'react-native';

import { iconGlyphTable } from '@/theme/iconGlyphTable';

type GlyphProps = TextProps & { name: string; size?: number; color?: string };
/** Draws one glyph of a font by its name. */
export type GlyphSet = ComponentType<GlyphProps>;

const glyphMap = Object.fromEntries(
  iconGlyphTable.icons.map(({ properties }) => [properties.name, properties.code]),
);

/** The families that an icon's name can begin with. Names are checked nowhere: many are data. */
export const iconSets = {
  Tavrin: createIconSet(glyphMap, 'IcoMoon', require('@/../assets/fonts/icomoon.ttf')),
  AntDesign,
  Entypo,
  EvilIcons,
  Feather,
  FontAwesome,
  FontAwesome5,
  FontAwesome6,
  Foundation,
  Ionicons,
  MaterialCommunityIcons,
  MaterialIcons,
  SimpleLineIcons,
  Octicons,
  Zocial,
} as Record<string, GlyphSet | undefined> & { MaterialCommunityIcons: GlyphSet };
