import {TimeDelay} from 'App/config/TimeDelay';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useEffect, useState} from 'react';
import {View} from 'react-native';
import {Loader} from './Loader';

type Position = {isInMiddle?: boolean};

/**
 * Card at the bottom or in the middle of the screen. The content around it can still be pressed.
 */
export const FloatingCard = ({isInMiddle, children}: PropsWithChildren<Position>) => {
  const styles = useStyles();
  const bottom = 16 + useBottomInset();
  return (
    <View style={[styles.place, isInMiddle ? styles.middle : {bottom}]}>
      <View style={styles.card}>{children}</View>
    </View>
  );
};

/**
 * Loading indicator for a page that can still be used. Appears after a delay, because short loading
 * times don't need it.
 */
export const FloatingLoader = ({isInMiddle}: Position) => {
  const styles = useStyles();
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), TimeDelay.delay500);
    return () => clearTimeout(timer);
  }, []);
  return (
    isSlow && (
      <FloatingCard isInMiddle={isInMiddle}>
        <Loader size={20} style={styles.loader} darkStyle={styles.loader} />
      </FloatingCard>
    )
  );
};

const useStyles = themed(theme => ({
  place: {
    position: 'absolute',
    right: 16,
    left: 16,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  middle: {top: 0, bottom: 0, justifyContent: 'center'},
  card: {
    paddingHorizontal: 12,
    borderRadius: 20,
    backgroundColor: theme.card,
    boxShadow: `0 2px 8px ${Colors.black38}`,
  },
  loader: {height: 40, backgroundColor: theme.card},
}));
