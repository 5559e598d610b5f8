import {useHasUpdate} from 'App/helpers/hooks/useHasUpdate';
import {lazyPart} from 'App/helpers/lazyPart';
import {toList} from 'App/helpers/server/answers';
import {Suspense} from 'react';
import {View} from 'react-native';
import type {BlockProps} from './homeBlocks';
import {NoBlock} from './NoBlock';

const ProfileCarousel = lazyPart(
  async () => (await import('App/components/home/ProfileCarousel')).ProfileCarousel,
);

/** As high as a card, so that nothing below moves when it comes. */
const CARD = {height: 126};

/** The user's orders, and a newer version of the app. */
export const Orders = ({block}: BlockProps<'OrderReadyWidget'>) => {
  const orders = toList(block.data?.items);
  return useHasUpdate() || orders.length ? (
    <Suspense fallback={<View style={CARD} />}>
      <ProfileCarousel orders={orders} isMainScreen />
    </Suspense>
  ) : (
    <NoBlock />
  );
};
