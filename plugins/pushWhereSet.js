const { withEntitlementsPlist } = require('expo/config-plugins');

/**
 * On iPhones, apps with push notifications require a paid developer account. Without one, leave the push
 * project unset to try everything else.
 */
module.exports = (config) =>
  withEntitlementsPlist(config, (plist) => {
    if (!process.env.EXPO_PUBLIC_PUSH_PROJECT_ID) delete plist.modResults['aps-environment'];
    return plist;
  });
