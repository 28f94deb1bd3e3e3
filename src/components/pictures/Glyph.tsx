import createIconSet from '@expo/vector-icons/createIconSet';

import { iconFont, iconGlyphTable } from '@/theme/iconGlyphTable';

/** One icon of the icon font. On a phone it waits until the font has been loaded. */
export const Glyph = createIconSet(iconGlyphTable, 'IcoMoon', iconFont.IcoMoon);
