import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type BarRowProps = PropsWithChildren<{hasBorder?: boolean; testID?: string}>;

const {isIOS, hasNotchIos} = deviceConfig;

const IOS_SIZE = hasNotchIos ? {height: 100, paddingTop: 44} : {height: 76, paddingTop: 20};

/** The ground of a bar with a title, as high as the standard header. */
export const BarRow = ({hasBorder, testID, children}: BarRowProps) => {
  const {top} = useSafeAreaInsets();
  const styles = getStyles(useIsDarkMode());
  return (
    <View
      style={[
        styles.row,
        isIOS ? IOS_SIZE : {height: 56 + top, paddingTop: top},
        hasBorder && styles.border,
      ]}
      testID={testID}
    >
      {children}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    overflow: 'hidden',
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  border: {borderBottomWidth: 1, borderBottomColor: isDarkMode ? Colors.white10 : Colors.grey12},
}));
