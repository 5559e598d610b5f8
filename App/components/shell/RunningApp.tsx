import {HandlerContainer} from 'App/components/handlers/HandlerContainer';
import {SHEETS} from 'App/components/sheets/sheets';
import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {NavBarSpacer} from 'App/components/ui/layout/NavBarSpacer';
import {Messages, Snackbar} from 'App/components/ui/overlays/Messages';
import {ToastColumn} from 'App/components/ui/overlays/Toasts';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyPart} from 'App/helpers/lazyPart';
import {NavigationContainer} from 'App/navigation/NavigationContainer';
import {loadNextScreens} from 'App/navigation/registry';
import {loadPictures} from 'App/platform/pictures/loadPictures';
import {getOnboarding} from 'App/store/onboarding';
import {forgetCrashes} from 'App/store/storage/crashCount';
import {Images} from 'App/theme/Images';
import {Suspense, useEffect} from 'react';
import {Platform} from 'react-native';
import {useIsAppCovered} from './CoveringScreen';
import {NotificationContainer} from './NotificationContainer';
import {OpenSheet, SwipeModal} from './OpenSheet';
import {ServicesContainer} from './ServicesContainer';

const OnBoardingModal = lazyPart(async () => (await import('./OnBoardingModal')).OnBoardingModal);

/** Loads what may soon lie over the first screen: nobody waits for it then, and a lost connection can be told. */
const loadNext = () => {
  const {Text, WishSignIn, WishCollections} = SHEETS;
  for (const part of [ToastColumn, Snackbar, Sheet, SwipeModal]) {
    part.load();
  }
  for (const {Content} of [Text, WishSignIn, WishCollections]) {
    Content.load();
  }
  loadPictures([Images.notConnection, Images.errorImage]);
  loadNextScreens();
  import('App/platform/pointing/pointing').catch(() => undefined);
};

/** The app behind its gate: the screens, what lies over them, and what listens beside them. */
export const RunningApp = () => {
  const isCovered = useIsAppCovered();
  const onBoarding = useAppSelector(getOnboarding);

  useEffect(() => {
    // The first screen comes first.
    const timer = setTimeout(loadNext, TimeDelay.delay2000);
    const goodRun = setTimeout(forgetCrashes, TimeDelay.delay5000);
    return () => {
      clearTimeout(timer);
      clearTimeout(goodRun);
    };
  }, []);

  return (
    <>
      {/* Before the screens, which may run handlers as soon as they are there. */}
      <HandlerContainer />
      <NavigationContainer>
        {!isCovered && <OpenSheet />}
        {Platform.OS === 'android' && <NavBarSpacer />}
        <PartBoundary name="OnBoardingModal" data={onBoarding}>
          <Suspense>{onBoarding.visible && <OnBoardingModal />}</Suspense>
        </PartBoundary>
        <Messages />
      </NavigationContainer>
      <NotificationContainer />
      <ServicesContainer />
    </>
  );
};
