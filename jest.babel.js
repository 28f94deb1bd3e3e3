const app = require('node:path').join(__dirname, 'src');
// As in the bundles, a module is evaluated when it is first used: a test pays for what it opens.
const lazyImports = (source) => !/testing/.test(source);

module.exports = {
  overrides: [
    {
      include: app,
      presets: [['babel-preset-expo', { lazyImports }]],
      plugins: ['@babel/plugin-transform-dynamic-import'],
    },
    {
      // It says what happens after each test.
      include: `${app}/testing`,
      presets: [['babel-preset-expo', { lazyImports: false }]],
    },
    {
      exclude: app,
      presets: [['babel-preset-expo', { lazyImports, 'react-compiler': false }]],
    },
  ],
};
