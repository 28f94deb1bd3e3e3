/**
 * In a browser, worklets run on the only thread, so they need no copy of their source for another
 * one.
 */
const webWorklets = () => ({
  plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
});

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  // Presets run from last to first, and worklets must be made from the output of the others.
  return {
    presets: isWeb
      ? [webWorklets, ['babel-preset-expo', { worklets: false, reanimated: false }]]
      : ['babel-preset-expo'],
  };
};
