import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {getOnboarding} from 'App/store/onboarding';
import {Suspense} from 'react';

export const SwipeModal = lazyComponent(
  async () => (await import('App/components/sheets/SwipeModal')).SwipeModal,
);
const OnBoardingModal = lazyComponent(
  async () => (await import('./OnBoardingModal')).OnBoardingModal,
);

/** What opens over any page: the sheet that somebody has asked for by its name, and an introduction. */
export const OpenSheets = () => {
  const swipeModal = useAppSelector(({stuff}) => stuff.swipeModal);
  const introduction = useAppSelector(getOnboarding);
  return (
    <>
      <ErrorBoundary name="SwipeModal" data={swipeModal}>
        <Suspense>{swipeModal.visible && <SwipeModal />}</Suspense>
      </ErrorBoundary>
      <ErrorBoundary name="OnBoardingModal" data={introduction}>
        <Suspense>{introduction.visible && <OnBoardingModal />}</Suspense>
      </ErrorBoundary>
    </>
  );
};
