const app = require('node:path').join(__dirname, '../../../src');
// As in the bundles, a module is evaluated when it is first used: a journey pays for what it opens.
const lazyImports = () => true;

module.exports = {
  overrides: [
    {
      include: app,
      presets: [['babel-preset-expo', { lazyImports }]],
      plugins: ['@babel/plugin-transform-dynamic-import'],
    },
    {
      exclude: app,
      presets: [['babel-preset-expo', { lazyImports, 'react-compiler': false }]],
    },
  ],
};
