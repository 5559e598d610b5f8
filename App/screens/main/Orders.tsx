import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {useHasUpdate} from 'App/helpers/hooks/useHasUpdate';
import {lazyPart} from 'App/helpers/lazyPart';
import {toList} from 'App/helpers/server/answers';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Suspense} from 'react';
import {StyleSheet} from 'react-native';
import type {BlockProps} from './homeBlocks';
import {NoBlock} from './NoBlock';
import {useAfterGoods} from './useAfterGoods';

const ProfileCarousel = lazyPart(
  async () => (await import('App/components/home/ProfileCarousel')).ProfileCarousel,
);

/** As high as a card, so that nothing below moves when it comes. */
const Outline = () => <SkeletonUnit height={126} style={styles.card} />;

/** The user's orders, and a newer version of the app. */
export const Orders = ({block}: BlockProps<'OrderReadyWidget'>) => {
  const orders = toList(block.data);
  const isLater = useAfterGoods();
  return useHasUpdate() || orders.length ? (
    <Suspense fallback={<Outline />}>
      {isLater ? <ProfileCarousel orders={orders} isMainScreen /> : <Outline />}
    </Suspense>
  ) : (
    <NoBlock />
  );
};

const styles = StyleSheet.create({
  card: {...FIXED_SIZE, marginTop: 0, marginHorizontal: LAYOUT_INDENT, borderRadius: 8},
});
