import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type BarRowProps = PropsWithChildren<{hasBorder?: boolean; testID?: string}>;

export const BarRow = ({hasBorder, testID, children}: BarRowProps) => {
  const {top} = useSafeAreaInsets();
  const styles = useStyles();
  return (
    <View
      style={[styles.row, {height: 56 + top, paddingTop: top}, hasBorder && styles.border]}
      testID={testID}
    >
      {children}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    overflow: 'hidden',
    backgroundColor: theme.background,
  },
  border: {borderBottomWidth: 1, borderBottomColor: theme.barBorder},
}));
