import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyPart} from 'App/helpers/lazyPart';
import {getOnboarding} from 'App/store/onboarding';
import {Suspense} from 'react';

export const SwipeModal = lazyPart(
  async () => (await import('App/components/sheets/SwipeModal')).SwipeModal,
);
const OnBoardingModal = lazyPart(async () => (await import('./OnBoardingModal')).OnBoardingModal);

/** What opens over any page: the sheet that somebody has asked for by its name, and an introduction. */
export const OpenSheets = () => {
  const swipeModal = useAppSelector(({stuff}) => stuff.swipeModal);
  const introduction = useAppSelector(getOnboarding);
  return (
    <>
      <PartBoundary name="SwipeModal" data={swipeModal}>
        <Suspense>{swipeModal.visible && <SwipeModal />}</Suspense>
      </PartBoundary>
      <PartBoundary name="OnBoardingModal" data={introduction}>
        <Suspense>{introduction.visible && <OnBoardingModal />}</Suspense>
      </PartBoundary>
    </>
  );
};
