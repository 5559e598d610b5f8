import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {TimeDelay} from 'App/config/TimeDelay';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useLowerInset} from 'App/helpers/hooks/useLowerInset';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {View} from 'react-native';

type ListUpdateProps = {hasFailed: boolean; onRetry: () => void};

/** Lies over items that others are to replace, such as those of another order: while these load, and when that failed. */
export const ListUpdate = ({hasFailed, onRetry}: ListUpdateProps) => {
  const styles = getStyles(useIsDarkMode());
  const bottom = 16 + useLowerInset();
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), TimeDelay.delay500);
    return () => clearTimeout(timer);
  }, []);
  return (
    (hasFailed || isSlow) && (
      <View style={[styles.place, {bottom}]}>
        <View style={styles.notice} testID="listUpdate">
          {hasFailed ? (
            <RetryLine text="Список не обновился." onPress={onRetry} />
          ) : (
            <Loader size={20} style={styles.loader} darkStyle={styles.loader} />
          )}
        </View>
      </View>
    )
  );
};

const getStyles = themed(isDarkMode => {
  const backgroundColor = isDarkMode ? Colors.darkSurface : Colors.white;
  return {
    place: {
      position: 'absolute',
      right: 16,
      left: 16,
      alignItems: 'center',
      pointerEvents: 'box-none',
    },
    notice: {
      paddingHorizontal: 12,
      borderRadius: 20,
      backgroundColor,
      boxShadow: `0 2px 8px ${Colors.black38}`,
    },
    loader: {height: 40, backgroundColor},
  };
});
