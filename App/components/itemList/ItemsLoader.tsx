import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import type {ListType} from 'App/store/user/state';
import {StyleSheet} from 'react-native';

type ItemsLoaderProps = {
  listType: ListType;
  /** Shows a shorter skeleton, for the end of a list that loads its next page. */
  isFooter?: boolean;
};

const {cardsLoader, itemRows} = skeletonLayouts;

export const ItemsLoader = ({listType, isFooter}: ItemsLoaderProps) => {
  const layout = listType === 'cards' ? cardsLoader : itemRows;
  return (
    <SkeletonLoader
      screen={isFooter ? layout.slice(0, 3) : layout}
      style={[styles.list, isFooter && styles.footer]}
    />
  );
};

const styles = StyleSheet.create({
  list: {height: 1300, overflow: 'hidden'},
  footer: {height: 320},
});
