import {CloseIcon} from 'App/components/icons';
import {deviceConfig} from 'App/config/deviceConfig';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type OnBoardingStripsProps = {count: number; current: number; color: string; onClose?: () => void};

const {isIOS, hasNotchIos} = deviceConfig;
const TOP = hasNotchIos ? 60 : isIOS ? 40 : 20;

export const OnBoardingStrips = ({count, current, color, onClose}: OnBoardingStripsProps) => {
  const {width} = useOrientation().screen;
  const {top} = useSafeAreaInsets();
  // On iOS, `TOP` already includes the status bar.
  const topOffset = isIOS ? TOP : TOP + top;
  const pages = Array.from({length: count}, (_, page) => page);
  return (
    <View style={[styles.row, {width: width - 32, top: topOffset}]}>
      {pages.map(page => (
        <View
          key={page}
          style={[styles.stripe, {backgroundColor: color}, page > current && styles.ahead]}
        />
      ))}
      {!!onClose && (
        <TouchableOpacity
          style={styles.close}
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={onClose}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
        >
          <CloseIcon color={color} />
        </TouchableOpacity>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 16,
    height: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    zIndex: 1,
  },
  stripe: {flex: 1, height: 2, borderRadius: 1, backgroundColor: Colors.white},
  ahead: {opacity: 0.4},
  close: {width: 24, height: 24, marginLeft: 8},
});
