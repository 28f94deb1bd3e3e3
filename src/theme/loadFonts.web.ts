import ranges from '@fontsource/inter/unicode.json';
import { Asset } from 'expo-asset';

import { fonts } from './fonts';
import { iconFont } from './iconGlyphTable';

/** The type by script, regular and bold. A browser fetches a file when a text first needs it. */
const scripts = [
  {
    unicodeRange: ranges.cyrillic,
    regular: require('@fontsource/inter/files/inter-cyrillic-400-normal.woff2'),
    bold: require('@fontsource/inter/files/inter-cyrillic-600-normal.woff2'),
  },
  {
    unicodeRange: ranges.greek,
    regular: require('@fontsource/inter/files/inter-greek-400-normal.woff2'),
    bold: require('@fontsource/inter/files/inter-greek-600-normal.woff2'),
  },
  {
    unicodeRange: ranges.vietnamese,
    regular: require('@fontsource/inter/files/inter-vietnamese-400-normal.woff2'),
    bold: require('@fontsource/inter/files/inter-vietnamese-600-normal.woff2'),
  },
  {
    unicodeRange: ranges['latin-ext'],
    regular: require('@fontsource/inter/files/inter-latin-ext-400-normal.woff2'),
    bold: require('@fontsource/inter/files/inter-latin-ext-600-normal.woff2'),
  },
  {
    unicodeRange: ranges.latin,
    regular: require('@fontsource/inter/files/inter-latin-400-normal.woff2'),
    bold: require('@fontsource/inter/files/inter-latin-600-normal.woff2'),
  },
];

/** A browser must be told that a family is bold already, or it would make it bolder still. */
const weights = [
  ['regular', '400'],
  ['bold', '600'],
] as const;

/** Requests the file at once, by a character that no other font has. */
function declareIcons() {
  return Object.entries(iconFont).map(([name, file]) => {
    const font = new FontFace(name, `url("${Asset.fromModule(file).uri}")`, { display: 'block' });
    document.fonts.add(font);
    return font.load();
  });
}

function declareType() {
  return weights.map(([name, weight]) => {
    for (const { unicodeRange, [name]: file } of scripts) {
      const source = `url("${Asset.fromModule(file).uri}")`;
      document.fonts.add(
        new FontFace(fonts[name], source, { weight, unicodeRange, display: 'swap' }),
      );
    }
    return document.fonts.load(`${weight} 1em "${fonts[name]}"`);
  });
}

let loading: Promise<unknown> | undefined;

/** Loads all that is needed before the first text or icon is drawn. */
export function loadFonts(): Promise<unknown> {
  loading ??= Promise.all([...declareType(), ...declareIcons()]);
  return loading;
}
