import createIconSet from '@expo/vector-icons/createIconSet';

import { iconFont, iconGlyphTable } from '@/theme/iconGlyphTable';

/** One sign of the icon font. A phone can draw it only once the font is there, so it waits for it. */
export const Glyph = createIconSet(iconGlyphTable, 'IcoMoon', iconFont.IcoMoon);
