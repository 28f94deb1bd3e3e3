const { getDefaultConfig } = require('expo/metro-config');
const { existsSync } = require('node:fs');
const { join, relative, sep } = require('node:path');

const config = getDefaultConfig(__dirname);

// The pages that the app shows inside itself are assets, one HTML file each.
config.resolver.assetExts.push('html');
// So are the fonts of the web build.
config.resolver.assetExts.push('woff2');

// A module is evaluated when something of it is first used, so that a screen costs nothing before
// it is shown.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
// With live bindings that would leave out everything that is imported by default, and every package
// that re-exports it: a quarter of the work before the first screen.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS ??= 'false';

// The serialiser that comes with the markup parser brings an `entities` of its own, for three
// functions that the app's has too.
const serialiser = join(__dirname, 'node_modules', 'dom-serializer') + sep;
const drawing = join(__dirname, 'src', 'platform', 'drawing');
const webScreens = join(drawing, 'navigatorScreens.web.tsx');
const packages = join(__dirname, 'node_modules');
const webParts = join(packages, 'react-native-web', 'dist', 'exports');
const stackParts = join(packages, '@react-navigation', 'stack', 'lib', 'module', 'views', 'Stack');
/**
 * Files of packages that a browser gets in the app's own form. They are inner files, so these two
 * packages stay at the versions for which the forms were written.
 */
const webForms = new Map([
  // The views and texts, of which a screen holds hundreds.
  [join(webParts, 'View', 'index.js'), join(drawing, 'elements', 'View.web.tsx')],
  [join(webParts, 'Text', 'index.js'), join(drawing, 'elements', 'Text.web.tsx')],
  // What holds each screen of a stack.
  [join(stackParts, 'CardContent.js'), join(drawing, 'navigatorCard.web.tsx')],
]);
for (const file of webForms.keys()) {
  if (!existsSync(file)) {
    throw new Error(
      `A browser gets a form of its own of ${relative(__dirname, file)}, which is gone`,
    );
  }
}
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === 'react-native-screens' && platform === 'web') {
    return { type: 'sourceFile', filePath: webScreens };
  }
  const isSecondCopy = name === 'entities' && context.originModulePath.startsWith(serialiser);
  const from = isSecondCopy ? { ...context, originModulePath: __filename } : context;
  const found = context.resolveRequest(from, name, platform);
  const ownForm = platform === 'web' && webForms.get(found.filePath);
  return ownForm ? { type: 'sourceFile', filePath: ownForm } : found;
};

/**
 * Has a browser compile a whole file while it loads it, and not piece by piece at each press: the
 * first cards come after a sign-in in a sixth less time.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';
/** The app behind the sign-in comes while the user types. The first screen must not wait for more. */
const isCompiledAhead = (name) => name.includes('signedInApp');

const { customSerializer: serialize } = config.serializer;
config.serializer.customSerializer = async (entry, before, graph, options) => {
  const built = await serialize(entry, before, graph, options);
  // What is shown while somebody develops is one text, not a list of files.
  if (graph.transformOptions.platform !== 'web' || !built.artifacts) return built;
  for (const file of built.artifacts) {
    // For the place of an error, even of one that is caught, the browser reads through all that is
    // running: as the file itself starts the app, that would be the whole file, and the sign-in form
    // would come an eighth later.
    if (file.type === 'js') {
      file.source = file.source.replace(/^__r\(\d+\);$/gm, 'queueMicrotask(() => { $& });');
    }
    if (!isCompiledAhead(file.filename)) continue;
    if (file.type === 'js') file.source = COMPILE_AHEAD + file.source;
    if (file.type === 'map') {
      const map = JSON.parse(file.source);
      file.source = JSON.stringify({ ...map, mappings: `;${map.mappings}` });
    }
  }
  return built;
};

// The settings of a build are written into its modules, so one build's must not serve another.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([config.cacheVersion, ...settings.sort()]);

module.exports = config;
