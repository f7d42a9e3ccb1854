const { getDefaultConfig } = require('expo/metro-config');

// Compiled like the app, so that only the app's own code makes a difference.
const config = getDefaultConfig(__dirname);
config.transformer.getTransformOptions = require('../../metro.config').transformer.getTransformOptions;

module.exports = config;
