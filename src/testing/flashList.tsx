import { FlatList, type FlatListProps } from 'react-native';

/** Stands in for FlashList in Jest, where there is no layout to measure. */
export function FlashList<Row>(props: FlatListProps<Row>) {
  return <FlatList onScrollToIndexFailed={() => undefined} {...props} />;
}
