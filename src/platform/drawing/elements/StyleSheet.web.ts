import packageSheet from 'react-native-web/dist/exports/StyleSheet/index';

// The bundler gives everybody this in place of the one that comes with the browser's React Native.
// That one writes the classes of all styles of a module as the module is loaded, and most screens
// use few of them at first.

/** Styles that no element has used yet, with their names. */
const unwritten = new WeakMap<object, string>();

function writeClasses(style: unknown): void {
  if (Array.isArray(style)) return style.forEach(writeClasses);
  if (typeof style !== 'object' || style === null) return;
  const name = unwritten.get(style);
  if (name === undefined) return;
  unwritten.delete(style);
  packageSheet.create({ [name]: style });
}

const resolve: typeof packageSheet = Object.assign(
  (...[styles, options]: Parameters<typeof packageSheet>) => {
    writeClasses(styles);
    return packageSheet(styles, options);
  },
  packageSheet,
  {
    create<Styles extends Record<string, object>>(styles: Styles): Styles {
      for (const [name, style] of Object.entries(styles)) if (style) unwritten.set(style, name);
      return styles;
    },
  },
);

export default resolve;
