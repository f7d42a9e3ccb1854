const { AndroidConfig } = require('expo/config-plugins');

/**
 * Releases are shrunk and linted, and now and then fail for want of memory with what Expo's template allows. Expo's own
 * build servers allow this much.
 */
module.exports = AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin([
  { propName: 'org.gradle.jvmargs', propValueGetter: () => '-Xmx4g -XX:MaxMetaspaceSize=1g' },
]);
