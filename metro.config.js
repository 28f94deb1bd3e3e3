const { getDefaultConfig } = require('expo/metro-config');
const { existsSync } = require('node:fs');
const { join, relative, sep } = require('node:path');

const config = getDefaultConfig(__dirname);

// The pages that the app shows inside itself are assets, one HTML file each.
config.resolver.assetExts.push('html');
// So are the fonts of the web build, and the character maps of documents.
config.resolver.assetExts.push('woff2', 'bcmap');

// A module is evaluated when something of it is first used, so that a screen costs nothing before
// it is shown.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
// With live bindings, default imports and the packages that re-export them would still be evaluated
// at the start, which is a quarter of the work before the first screen.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS ??= 'false';

// The markup parser depends on a second version of `entities`. It gets the app's version, which has
// the three functions that it calls.
const serialiser = join(__dirname, 'node_modules', 'dom-serializer') + sep;
const drawing = join(__dirname, 'src', 'platform', 'drawing');
const webScreens = join(drawing, 'navigatorScreens.web.tsx');
const packages = join(__dirname, 'node_modules');
const webParts = join(packages, 'react-native-web', 'dist', 'exports');
const stackParts = join(packages, '@react-navigation', 'stack', 'lib', 'module', 'views', 'Stack');
/**
 * Files of packages that the web build replaces with the app's own versions, which are faster. These
 * files are not part of the packages' interfaces, so package.json pins both packages.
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
      `The web build replaces ${relative(__dirname, file)}, which no longer exists: see metro.config.js`,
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
 * Makes the browser compile a whole file while it is loading, and not each function at its first
 * call. This shortens the time from the sign-in to the first cards by a sixth.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';
/** Only for the part behind the sign-in, which loads while the user types. */
const isCompiledAhead = (name) => name.includes('signedInApp');

const { customSerializer: serialize } = config.serializer;
config.serializer.customSerializer = async (entry, before, graph, options) => {
  const built = await serialize(entry, before, graph, options);
  // The development server gets one text here, not a list of files.
  if (graph.transformOptions.platform !== 'web' || !built.artifacts) return built;
  for (const file of built.artifacts) {
    // Starts the app after this script has ended. When an error is created, even one that is caught, the
    // browser looks for its line in every script that is running. If this large file were among them,
    // the sign-in form would appear an eighth later.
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

// Modules contain the settings of their build, so the cache must not pass them on to a build with
// other settings.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([config.cacheVersion, ...settings.sort()]);

module.exports = config;
