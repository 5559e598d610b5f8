import {NavBarSpacer} from 'App/components/ui/NavBarSpacer';
import {Snackbar} from 'App/components/ui/overlays/Snackbar';
import {Toasts} from 'App/components/ui/overlays/Toasts';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyPart} from 'App/helpers/lazyPart';
import {NavigationContainer} from 'App/navigation/NavigationContainer';
import {Suspense} from 'react';
import {Platform} from 'react-native';
import {NotificationContainer} from './NotificationContainer';
import {ServicesContainer} from './ServicesContainer';

const SwipeModal = lazyPart(async () => (await import('App/components/ui/SwipeModal')).SwipeModal);
const OnBoardingModal = lazyPart(async () => (await import('./OnBoardingModal')).OnBoardingModal);

/** The app behind its gate: the screens, what lies over them, and what listens beside them. */
export const RunningApp = () => {
  const isSwipeModalOpen = useAppSelector(({stuff}) => stuff.swipeModal.visible);
  const isOnboardingOpen = useAppSelector(({onboarding}) => onboarding.onBoarding.visible);
  return (
    <>
      <NavigationContainer>
        <Suspense>{isSwipeModalOpen && <SwipeModal />}</Suspense>
        {Platform.OS === 'android' && <NavBarSpacer />}
        <Snackbar />
        <Suspense>{isOnboardingOpen && <OnBoardingModal />}</Suspense>
      </NavigationContainer>
      <NotificationContainer />
      <ServicesContainer />
      <Toasts />
    </>
  );
};
