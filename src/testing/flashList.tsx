import { FlatList, type FlatListProps } from 'react-native';

/** Replaces FlashList in Jest, where there is no layout to measure. */
export function FlashList<Row>(props: FlatListProps<Row>) {
  return <FlatList onScrollToIndexFailed={() => undefined} {...props} />;
}
