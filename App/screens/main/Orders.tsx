import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {useHasUpdate} from 'App/helpers/hooks/useHasUpdate';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {toList} from 'App/helpers/server/coerce';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Suspense} from 'react';
import {StyleSheet} from 'react-native';
import {EmptyBlock} from './EmptyBlock';
import type {HomeBlockProps} from './homeBlocks';
import {useIsStartupOver} from './useIsStartupOver';

const ProfileCarousel = lazyComponent(
  async () => (await import('App/components/home/ProfileCarousel')).ProfileCarousel,
);

/** Placeholder with the height of a card, so that nothing below moves when the cards appear. */
const Outline = () => <SkeletonUnit height={126} style={styles.card} />;

/** The user's orders, and the offer to install a newer version of the app. */
export const Orders = ({block}: HomeBlockProps<'OrderReadyWidget'>) => {
  const orders = toList(block.data);
  const isStartupOver = useIsStartupOver();
  return useHasUpdate() || orders.length ? (
    <Suspense fallback={<Outline />}>
      {isStartupOver ? <ProfileCarousel orders={orders} isMainScreen /> : <Outline />}
    </Suspense>
  ) : (
    <EmptyBlock />
  );
};

const styles = StyleSheet.create({
  card: {...FIXED_SIZE, marginTop: 0, marginHorizontal: LAYOUT_INDENT, borderRadius: 8},
});
