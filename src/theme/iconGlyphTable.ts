import table from '../../assets/fonts/icomoon.json';

/** The glyphs of the app's icon font: `properties` holds the name and the code point of each. */
export const iconGlyphTable = table;
