import {Loader} from 'App/components/ui/Loader';
import {type PropsWithChildren, Suspense} from 'react';
import {StyleSheet} from 'react-native';

/** Around every screen, whose code comes when it is first opened. */
export const ScreenLayout = ({children}: PropsWithChildren) => (
  <Suspense fallback={<Loader style={styles.loader} />}>{children}</Suspense>
);

const styles = StyleSheet.create({loader: {flex: 1}});
