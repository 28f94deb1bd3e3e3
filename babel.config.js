/** A browser runs worklets as they are: it needs no copy of their source for a second thread. */
const webWorklets = () => ({
  plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
});

/** Jest has no `import()`: there a module is required a moment later, as it is on a phone. */
const importAsRequire = ({ template }) => ({
  visitor: {
    Import({ parentPath: call }) {
      const [name] = call.node.arguments;
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${name}))`);
    },
  },
});

module.exports = (api) => {
  const plugins = api.env('test') ? [importAsRequire] : [];
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  // Presets run from the last to the first, and worklets are made of what the others leave.
  return isWeb
    ? {
        plugins,
        presets: [webWorklets, ['babel-preset-expo', { worklets: false, reanimated: false }]],
      }
    : { plugins, presets: ['babel-preset-expo'] };
};
