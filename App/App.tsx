/*
 * Loading this module does the one-time setup: it installs the quick actions, connects failures to
 * analytics, creates the store and starts preloading the first screen. The component then copies
 * the launch options into the shared configuration and nests the providers around the root
 * container. One state flag controls the splash screen: the end of the animation or a crash caught
 * by the error boundary changes it, and on the web the root container receives it too.
 */
import {logEventOops} from 'App/analytics/logEventOops';
import {subscribeToFailures} from 'App/api/recordResponse';
import {StoreProvider} from 'App/components/StoreProvider';
import {AppErrorBoundary} from 'App/components/shell/AppErrorBoundary';
import {HiddenLogo} from 'App/components/shell/HiddenLogo';
import {PickupCodeProvider} from 'App/components/shell/PickupCodeProvider';
import {RootContainer} from 'App/components/shell/RootContainer';
import {SplashScreen} from 'App/components/shell/SplashScreen';
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {NavBarProvider} from 'App/helpers/hooks/navBar';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import {preloadFirstScreen} from 'App/navigation/preloadFirstScreen';
import {allowTabletRotation} from 'App/platform/allowTabletRotation';
import {GestureRoot} from 'App/platform/GestureRoot';
import {KeyboardProvider} from 'App/platform/keyboard';
import {quickActions} from 'App/platform/quickActions';
import {createStore} from 'App/store/createStore';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {loadDeferredSlices, root} from 'App/workers/root';
import {useEffect, useState} from 'react';
import {LogBox, Platform} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';

/** Launch options for automated tests. A normal start has none. */
type LaunchProperties = {
  isDetox?: boolean;
  isTestben?: boolean;
  projectPath?: string;
  enableIvuTracking?: boolean;
  isDetoxWithOnboarding?: boolean;
};

quickActions.install();
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);
// Subscribing before the store is created means that a failure during the store's startup already
// has its listener.
subscribeToFailures(logEventOops);
const store = createStore(root, loadDeferredSlices);
preloadFirstScreen();

/**
 * `isTestben` is taken out of the copied options because it counts only together with `isDetox`:
 * `{isTestben: true}` alone gives `isDetoxTestben: false`.
 */
const applyLaunchProperties = ({isTestben, ...properties}: LaunchProperties) => {
  Object.assign(deviceConfig, properties, {
    isDetoxTestben: !!(properties.isDetox && isTestben),
  });
  // A normal start has no `isDetox`, so analytics are active.
  AppConfig.isAnalyticsActive = !properties.isDetox;
};

export const App = (properties: LaunchProperties) => {
  // Apply the options during the first render, before the startup sagas read them. These sagas wait
  // for the persisted state.
  useState(() => applyLaunchProperties(properties));
  // This must stay below the call that applies the options: hooks run in order, and the initial
  // value reads `isDetox` from the configuration that the call has just filled.
  const [hasSplash, setHasSplash] = useState(!deviceConfig.isDetox);
  useEffect(allowTabletRotation, []);
  return (
    <StoreProvider store={store}>
      <GestureRoot style={ApplicationStyles.flex}>
        <HiddenLogo />
        {hasSplash && <SplashScreen onAnimationFinish={setHasSplash} />}
        <SafeAreaProvider>
          <NavBarProvider>
            <OrientationProvider>
              <KeyboardProvider>
                <AppErrorBoundary onCrash={() => setHasSplash(false)}>
                  <PickupCodeProvider>
                    <RootContainer hasPageSplash={hasSplash && Platform.OS === 'web'} />
                  </PickupCodeProvider>
                </AppErrorBoundary>
              </KeyboardProvider>
            </OrientationProvider>
          </NavBarProvider>
        </SafeAreaProvider>
      </GestureRoot>
    </StoreProvider>
  );
};
