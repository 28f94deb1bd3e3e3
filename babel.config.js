/** A browser runs worklets as they are: it needs no copy of their source for a second thread. */
const webWorklets = () => ({
  plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
});

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  // Presets run from the last to the first, and worklets are made of what the others leave.
  return {
    presets: isWeb
      ? [webWorklets, ['babel-preset-expo', { worklets: false, reanimated: false }]]
      : ['babel-preset-expo'],
  };
};
