import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useBottomBarInset} from 'App/helpers/hooks/useBottomInset';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

/** Holds a page's buttons at its lower edge. Messages rest above it. */
export const BottomBar = ({children, style}: PropsWithChildren<{style?: StyleProp<ViewStyle>}>) => {
  const isDarkMode = useIsDarkMode();
  const inset = useBottomBarInset();
  const [height, setHeight] = useState(0);
  useBottomBar(height);
  return (
    <View
      style={[
        isDarkMode
          ? ApplicationStyles.footerButtonContainerDark
          : ApplicationStyles.footerButtonContainer,
        {paddingBottom: Math.max(inset, 16)},
        style,
      ]}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height - inset)}
    >
      {children}
    </View>
  );
};
