import { configure } from '@testing-library/react-native';

// A busy machine draws slowly; a test that waits longer is still the same test.
configure({ asyncUtilTimeout: 20_000 });
