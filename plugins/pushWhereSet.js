const { withEntitlementsPlist } = require('expo/config-plugins');

/**
 * An app that wants to be pushed to can be put on an iPhone only with a paid developer account. Whoever has none leaves
 * the project for notifications unset, and can try everything else.
 */
module.exports = (config) =>
  withEntitlementsPlist(config, (plist) => {
    if (!process.env.EXPO_PUBLIC_PUSH_PROJECT_ID) delete plist.modResults['aps-environment'];
    return plist;
  });
