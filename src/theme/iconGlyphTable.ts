import table from '../../assets/fonts/glyphs.json';

/** The code point of each glyph of the app's icon font, by its name. */
export const iconGlyphTable = table;

/**
 * A family and a glyph name: "Tavrin/bookmark", "Ionicons/play". A new one is a line in
 * scripts/icon-font/glyphs.mjs, and `npm run icons`.
 */
export type IconName = keyof typeof table;

/** A glyph of the family "Tavrin", without that name. */
export type OwnGlyphName = {
  [Name in IconName]: Name extends `Tavrin/${infer Glyph}` ? Glyph : never;
}[IconName];

export const iconFont = { IcoMoon: require('../../assets/fonts/icomoon.ttf') };
