const { getDefaultConfig } = require('expo/metro-config');

// Compiled like the app: only what the app adds may count.
const config = getDefaultConfig(__dirname);
config.transformer.getTransformOptions = require('../../metro.config').transformer.getTransformOptions;

module.exports = config;
