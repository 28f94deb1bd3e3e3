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

/**
 * The families that an icon's name can begin with. Names are checked nowhere: many are data. Each is
 * read when its first icon is drawn: together they hold some twenty thousand names.
 */
export const iconSets: Record<string, GlyphSet | undefined> & { MaterialCommunityIcons: GlyphSet } =
  {
    Tavrin: createIconSet(
      glyphMap,
      'IcoMoon',
      require('@/../assets/fonts/icomoon.ttf'),
    ) as GlyphSet,
    get AntDesign() {
      return AntDesign as GlyphSet;
    },
    get Entypo() {
      return Entypo as GlyphSet;
    },
    get EvilIcons() {
      return EvilIcons as GlyphSet;
    },
    get Feather() {
      return Feather as GlyphSet;
    },
    get FontAwesome() {
      return FontAwesome as GlyphSet;
    },
    get FontAwesome5() {
      return FontAwesome5 as GlyphSet;
    },
    get FontAwesome6() {
      return FontAwesome6 as GlyphSet;
    },
    get Foundation() {
      return Foundation as GlyphSet;
    },
    get Ionicons() {
      return Ionicons as GlyphSet;
    },
    get MaterialCommunityIcons() {
      return MaterialCommunityIcons as GlyphSet;
    },
    get MaterialIcons() {
      return MaterialIcons as GlyphSet;
    },
    get SimpleLineIcons() {
      return SimpleLineIcons as GlyphSet;
    },
    get Octicons() {
      return Octicons as GlyphSet;
    },
    get Zocial() {
      return Zocial as GlyphSet;
    },
  };
