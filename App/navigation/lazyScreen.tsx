import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppStore} from 'App/helpers/hooks/store';
import {loadLaterPart} from 'App/helpers/laterPart';
import {reloadPage} from 'App/platform/reloadPage';
import {isOfflineSelector} from 'App/store/stuff';
import {retry} from 'es-toolkit/function/retry';
import {type FunctionComponent, lazy, Suspense, useState} from 'react';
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
    />
  );
};

type Load<Props> = () => Promise<{default: FunctionComponent<Props>}>;

const loaded = new WeakMap<Load<never>, FunctionComponent<never>>();

/** Fetches a screen's code ahead of its first use. */
export const loadScreen = async <Props extends object>(load: Load<Props>) => {
  const [screen] = await Promise.all([load(), loadLaterPart()]);
  loaded.set(load, screen.default);
  return screen;
};

/** A screen whose code comes when it is first opened. What doesn't arrive is asked for once more a little later, then whenever the user wants. */
export const lazyScreen = <Props extends object>(load: Load<Props>, hasHeader?: boolean) => {
  const prepare = () =>
    lazy<FunctionComponent<Props & LoadFailedProps>>(() =>
      retry(() => loadScreen(load), {retries: 1, delay: TimeDelay.delay500}).catch(() => {
        // A lazy component never forgets how its loading ended.
        next = prepare();
        return {default: LoadFailed};
      }),
    );
  let next = prepare();

  return (props: Props) => {
    const {getState} = useAppStore();
    // What is there needs no `lazy`, which shows the loader for a third of a second even then.
    const [Screen, setScreen] = useState(
      () => (loaded.get(load) as FunctionComponent<Props & LoadFailedProps> | undefined) ?? next,
    );
    const [hasRetried, setHasRetried] = useState(false);
    const loadAgain = async () => {
      const isOffline = isOfflineSelector(getState());
      // What still doesn't come with a connection went with an update of the site since the page was opened.
      if (isOffline || !hasRetried || !(await reloadPage())) {
        setHasRetried(!isOffline);
        setScreen(() => next);
      }
    };
    return (
      <Suspense fallback={<Loader style={styles.loader} />}>
        <PressGuard>
          <Screen {...props} loading={{hasHeader, loadAgain}} />
        </PressGuard>
      </Suspense>
    );
  };
};

const styles = StyleSheet.create({loader: {flex: 1}});
