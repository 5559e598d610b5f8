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

/** Whether the screen lies over another one; a tab's first screen has the other tabs in sight. */
const isOverAnother = (navigation: AnyScreenProps['navigation']) =>
  navigation.getState().index > 0 || navigation.getParent()?.getState().type === 'stack';

const LoadFailed = ({loading, navigation}: LoadFailedProps) => {
  // The header that would lead back is a part of the screen.
  const wayBack =
    !loading.hasHeader && navigation && isOverAnother(navigation)
      ? {title: 'Назад', onPress: navigation.goBack}
      : undefined;
  return (
    <RetryButton
      onPress={loading.loadAgain}
      withoutNavBar={!loading.hasHeader}
      textButton={wayBack}
      // The pickup code would take its place.
      isOnlyStub={!!wayBack}
    />
  );
};

type Load<Props> = () => Promise<{default: FunctionComponent<Props>}>;

const loaded = new WeakMap<Load<never>, FunctionComponent<never>>();

/** Fetches a screen's code ahead of its first use. */
export const loadScreen = async <Props extends object>(load: Load<Props>) => {
  const [screen] = await Promise.all([load(), loadDeferredStore()]);
  loaded.set(load, screen.default);
  return screen;
};

let firstPage: Promise<unknown> | undefined;

/** Fetches the page that the app opens with. What doesn't arrive is asked for again by the page. */
export const loadFirstScreen = (load?: () => Promise<unknown>) => {
  const arrival = load?.().catch(() => undefined);
  firstPage =
    arrival &&
    // One that hangs holds nothing else up.
    Promise.race([arrival, delay(TimeDelay.delay30000)]).then(() => delay(TimeDelay.delay2000));
};

/** Whatever is loaded ahead leaves that page the time to draw itself. */
export const waitForFirstScreen = async () => {
  await firstPage;
};

/** A screen whose code comes when it is first opened. What doesn't arrive is asked for once more a little later, then whenever the user wants. */
export const lazyScreen =
  <Props extends object>(load: Load<Props>, hasHeader?: boolean) =>
  (props: Props) => {
    const {getState} = useAppStore();
    // React's own `lazy` would show the loader for a third of a second at least.
    const [Screen, setScreen] = useState(() =>
      // Until the manifest is there, browsers draw the app hidden, and nobody has asked who the buyer is.
      getState().stuff.appManifestFetching
        ? undefined
        : (loaded.get(load) as FunctionComponent<Props> | undefined),
    );
    const [hasFailed, setHasFailed] = useState(false);
    const [hasRetried, setHasRetried] = useState(false);

    const fetchScreen = async () => {
      setHasFailed(false);
      try {
        const arrived = await retry(() => loadScreen(load), {
          retries: 1,
          delay: TimeDelay.delay500,
        });
        setScreen(() => arrived.default);
      } catch {
        setHasFailed(true);
      }
    };
    const isMissing = !Screen;
    const fetchFirst = useEffectEvent(fetchScreen);
    const navigation = useContext(NavigationContext);
    useEffect(() => {
      if (!isMissing) {
        return;
      }
      if (navigation?.isFocused() ?? true) {
        fetchFirst();
        return;
      }
      // What lies below the first page comes after it, unless the buyer goes back sooner.
      waitForFirstScreen().then(fetchFirst);
      return navigation?.addListener('focus', fetchFirst);
    }, [isMissing, navigation]);

    const loadAgain = async () => {
      const isOffline = selectIsOffline(getState());
      // What still doesn't come with a connection went with an update of the site since the page was opened.
      if (isOffline || !hasRetried || !(await reloadPage())) {
        setHasRetried(!isOffline);
        fetchScreen();
      }
    };

    if (hasFailed && isMissing) {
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
