import {Loader} from 'App/components/ui/Loader';
import {RetryButton} from 'App/components/ui/RetryButton';
import {type FunctionComponent, lazy, Suspense, useState} from 'react';
import {Platform, StyleSheet} from 'react-native';

type LoadProps = {loadAgain: () => void};

const LoadFailed = ({loadAgain}: LoadProps) => <RetryButton onPress={loadAgain} />;

/** A screen whose code comes when it is first opened. What doesn't arrive is asked for once more, then whenever the user wants. */
export const lazyScreen = <Props extends object>(
  load: () => Promise<{default: FunctionComponent<Props>}>,
) => {
  const prepare = () =>
    lazy<FunctionComponent<Props & LoadProps>>(() =>
      load()
        .catch(load)
        .catch(() => {
          // A lazy component never forgets how its loading ended.
          next = prepare();
          return {default: LoadFailed};
        }),
    );
  let next = prepare();

  return (props: Props) => {
    const [Screen, setScreen] = useState(() => next);
    const [hasRetried, setHasRetried] = useState(false);
    const loadAgain = () => {
      if (Platform.OS === 'web' && hasRetried && navigator.onLine) {
        // The site has been updated since the page was opened, and no longer has this page's files.
        window.location.reload();
      } else {
        setHasRetried(true);
        setScreen(() => next);
      }
    };
    return (
      <Suspense fallback={<Loader style={styles.loader} />}>
        <Screen {...props} loadAgain={loadAgain} />
      </Suspense>
    );
  };
};

const styles = StyleSheet.create({loader: {flex: 1}});
