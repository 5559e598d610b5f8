import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense} from 'react';

export const SwipeModal = lazyPart(
  async () => (await import('App/components/sheets/SwipeModal')).SwipeModal,
);

/** The sheet that somebody has opened by its name. */
export const OpenSheet = () => {
  const swipeModal = useAppSelector(({stuff}) => stuff.swipeModal);
  return (
    <PartBoundary name="SwipeModal" data={swipeModal}>
      <Suspense>{swipeModal.visible && <SwipeModal />}</Suspense>
    </PartBoundary>
  );
};
