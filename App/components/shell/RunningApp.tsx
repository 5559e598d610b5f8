import {HandlerContainer, loadHandlers} from 'App/components/handlers/HandlerContainer';
import {NavBarSpacer} from 'App/components/ui/layout/NavBarSpacer';
import {Messages, Snackbar} from 'App/components/ui/overlays/Messages';
import {ToastColumn} from 'App/components/ui/overlays/Toasts';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {TimeDelay} from 'App/config/TimeDelay';
import {waitForFirstScreen} from 'App/navigation/lazyScreen';
import {NavigationContainer} from 'App/navigation/NavigationContainer';
import {loadNextScreens} from 'App/navigation/registry';
import {loadPictures} from 'App/platform/pictures/loadPictures';
import {resetCrashCount} from 'App/store/storage/crashCount';
import {Images} from 'App/theme/Images';
import {useEffect} from 'react';
import {Platform} from 'react-native';
import {useIsAppCovered} from './CoveringScreen';
import {NotificationContainer} from './NotificationContainer';
import {OpenSheets, SwipeModal} from './OpenSheets';
import {ServicesContainer} from './ServicesContainer';

const loadSheets = async () => {
  const {SHEETS} = await import('App/components/sheets/sheets');
  const {Text, WishSignIn, WishCollections} = SHEETS;
  for (const {Content} of [Text, WishSignIn, WishCollections]) {
    Content.load();
  }
};

/**
 * Preloads components that the user may need soon. They then open without delay, and also after the
 * connection is lost.
 */
const loadNext = () => {
  for (const part of [ToastColumn, Snackbar, Sheet, SwipeModal]) {
    part.load();
  }
  loadPictures([Images.notConnection, Images.errorImage]);
  loadNextScreens();
  for (const load of [loadSheets, loadHandlers, () => import('App/platform/pointing/pointing')]) {
    load().catch(() => undefined);
  }
};

export const RunningApp = () => {
  const isCovered = useIsAppCovered();

  useEffect(() => {
    // Wait for the first screen, so that it loads before everything else.
    const timer = setTimeout(() => waitForFirstScreen().then(loadNext), TimeDelay.delay2000);
    const crashCountReset = setTimeout(resetCrashCount, TimeDelay.delay5000);
    return () => {
      clearTimeout(timer);
      clearTimeout(crashCountReset);
    };
  }, []);

  return (
    <>
      {/* Must be before the screens, because they may run handlers as soon as they mount. */}
      <HandlerContainer />
      <NavigationContainer>
        {!isCovered && <OpenSheets />}
        {Platform.OS === 'android' && <NavBarSpacer />}
        <Messages />
      </NavigationContainer>
      <NotificationContainer />
      <ServicesContainer />
    </>
  );
};
