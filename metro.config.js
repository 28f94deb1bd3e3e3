const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The pages that the app shows inside itself are assets, one HTML file each.
config.resolver.assetExts.push('html');

module.exports = config;
