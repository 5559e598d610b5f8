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

export const OpenSheets = () => {
  const swipeModal = useAppSelector(({stuff}) => stuff.swipeModal);
  const onboarding = useAppSelector(getOnboarding);
  return (
    <>
      <ErrorBoundary name="SwipeModal" data={swipeModal}>
        <Suspense>{swipeModal.visible && <SwipeModal />}</Suspense>
      </ErrorBoundary>
      <ErrorBoundary name="OnBoardingModal" data={onboarding}>
        <Suspense>{onboarding.visible && <OnBoardingModal />}</Suspense>
      </ErrorBoundary>
    </>
  );
};
