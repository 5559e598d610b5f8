import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {TimeDelay} from 'App/config/TimeDelay';
import {loadDeferredStore} from 'App/helpers/deferredStore';
import {useAppStore} from 'App/helpers/hooks/store';
import {reloadPage} from 'App/platform/reloadPage';
import {selectIsOffline} from 'App/store/stuff';
import {NavigationContext} from '@react-navigation/native';
import {retry} from 'es-toolkit/function/retry';
import {delay} from 'es-toolkit/promise/delay';
import {
  type FunctionComponent,
  Suspense,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import {StyleSheet} from 'react-native';
import {PressGuard} from './PressGuard';
import type {AnyScreenProps} from './screen';

type LoadFailedProps = {
  loading: {hasHeader?: boolean; loadAgain: () => void};
  navigation?: AnyScreenProps['navigation'];
};

/**
 * Whether the screen covers another one, so that the user needs a back button. False for the first
 * screen of a tab, where they can switch to another tab.
 */
const coversAnother = (navigation: AnyScreenProps['navigation']) =>
  navigation.getState().index > 0 || navigation.getParent()?.getState().type === 'stack';

const LoadFailed = ({loading, navigation}: LoadFailedProps) => {
  // Without `hasHeader`, the screen renders its own header, so there is no back button until it has
  // loaded.
  const backButton =
    !loading.hasHeader && navigation && coversAnother(navigation)
      ? {title: 'Назад', onPress: navigation.goBack}
      : undefined;
  return (
    <RetryButton
      onPress={loading.loadAgain}
      withoutNavBar={!loading.hasHeader}
      textButton={backButton}
      // Hide the pickup code, which would replace the back button.
      isOnlyStub={!!backButton}
    />
  );
};

type Load<Props> = () => Promise<{default: FunctionComponent<Props>}>;

const loadedScreens = new WeakMap<Load<never>, FunctionComponent<never>>();

/** Loads the code of a screen, and the deferred part of the store that the screen may need. */
export const loadScreen = async <Props extends object>(load: Load<Props>) => {
  const [screen] = await Promise.all([load(), loadDeferredStore()]);
  loadedScreens.set(load, screen.default);
  return screen;
};

let firstScreen: Promise<unknown> | undefined;

/**
 * Preloads the code of the page that the app opens with. If this fails, the page requests the code
 * again.
 */
export const loadFirstScreen = (load?: () => Promise<unknown>) => {
  const request = load?.().catch(() => undefined);
  firstScreen =
    request &&
    // If the request hangs, stop waiting for it after 30 seconds.
    Promise.race([request, delay(TimeDelay.delay30000)]).then(() => delay(TimeDelay.delay2000));
};

/** Wait for this before you preload other code, so that the first page has time to render. */
export const waitForFirstScreen = async () => {
  await firstScreen;
};

const useFetchMissingScreen = (isMissing: boolean, fetchScreen: () => void) => {
  const fetchMissingScreen = useEffectEvent(fetchScreen);
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (!isMissing) {
      return;
    }
    if (navigation?.isFocused() ?? true) {
      fetchMissingScreen();
      return;
    }
    // The app's first page covers this screen. So load the screen after that page, or as soon as
    // the user goes back to the screen.
    waitForFirstScreen().then(fetchMissingScreen);
    return navigation?.addListener('focus', fetchMissingScreen);
  }, [isMissing, navigation]);
};

/**
 * Loads the code of a screen when it is first opened. `Screen` is undefined until the code has
 * loaded. If this fails, `hasFailed` is true, and `loadAgain` tries again.
 */
const useScreenCode = <Props extends object>(load: Load<Props>) => {
  const {getState} = useAppStore();
  // Don't use React's `lazy`: it would show the loader for at least a third of a second.
  const [Screen, setScreen] = useState(() =>
    // Don't render a preloaded screen while the manifest is loading, because the user is still
    // unknown. Browsers already render the app at that time, but hidden.
    getState().stuff.appManifestFetching
      ? undefined
      : (loadedScreens.get(load) as FunctionComponent<Props> | undefined),
  );
  const [hasFailed, setHasFailed] = useState(false);
  const [hasRetried, setHasRetried] = useState(false);

  const fetchScreen = async () => {
    setHasFailed(false);
    try {
      const loadedModule = await retry(() => loadScreen(load), {
        retries: 1,
        delay: TimeDelay.delay500,
      });
      setScreen(() => loadedModule.default);
    } catch {
      setHasFailed(true);
    }
  };
  const isMissing = !Screen;
  useFetchMissingScreen(isMissing, fetchScreen);

  const loadAgain = async () => {
    const isOffline = selectIsOffline(getState());
    if (hasRetried && !isOffline) {
      // A retry has already failed online, so an update of the site has probably removed the file
      // with the screen's code.
      const isReloadingPage = await reloadPage();
      if (isReloadingPage) {
        return;
      }
    }
    setHasRetried(!isOffline);
    fetchScreen();
  };
  return {Screen, hasFailed: hasFailed && isMissing, loadAgain};
};

/**
 * Creates a screen whose code loads when the screen is first opened. A failed request is repeated
 * once after half a second, then when the user presses the retry button or the connection returns.
 */
export const lazyScreen =
  <Props extends object>(load: Load<Props>, hasHeader?: boolean) =>
  (props: Props) => {
    const {Screen, hasFailed, loadAgain} = useScreenCode(load);
    if (hasFailed) {
      return <LoadFailed loading={{hasHeader, loadAgain}} {...props} />;
    }
    return Screen ? (
      <Suspense fallback={<Loader style={styles.loader} />}>
        <PressGuard>
          <Screen {...props} />
        </PressGuard>
      </Suspense>
    ) : (
      <Loader style={styles.loader} />
    );
  };

const styles = StyleSheet.create({loader: {flex: 1}});
