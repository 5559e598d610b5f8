import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {Colors} from 'App/theme/Colors';
import type {PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

export const CameraPanel = ({children}: PropsWithChildren) => {
  const bottomInset = useBottomInset();
  return <View style={[styles.panel, {paddingBottom: bottomInset + 24}]}>{children}</View>;
};

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    overflow: 'hidden',
    backgroundColor: Colors.black54,
  },
});
