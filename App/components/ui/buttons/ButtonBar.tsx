import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useLowerInset} from 'App/helpers/hooks/useLowerInset';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {Button, type ButtonType} from './Button';

export type BarButton = {
  title: string;
  /** Stands under the title. */
  sum?: string | number;
  onPress: () => void;
  disabled?: boolean;
  isLoading?: boolean;
  /** The last one is the main one, unless it says otherwise. */
  type?: ButtonType;
  testID?: string;
};

/** What can be done with a page, at its lower edge. The last button leads on. */
export const ButtonBar = ({buttons}: {buttons: readonly BarButton[]}) => {
  const styles = getStyles(useIsDarkMode());
  const bottom = useLowerInset();
  const [height, setHeight] = useState(0);
  useBottomBar(buttons.length ? height : 0);
  if (!buttons.length) {
    return null;
  }
  return (
    <View
      style={[styles.bar, {paddingBottom: 8 + bottom}]}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height - bottom)}
    >
      {buttons.map(({title, sum, type: given, ...button}, index) => {
        const type = given ?? (index < buttons.length - 1 ? 'secondaryM' : 'primaryM');
        return (
          <Button
            key={title}
            {...button}
            type={sum ? 'subtitle' : type}
            title={title}
            subtitle={sum ? String(sum) : undefined}
            style={styles.button}
          />
        );
      })}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  bar: {
    flexDirection: 'row',
    columnGap: 8,
    paddingHorizontal: LAYOUT_INDENT,
    paddingTop: 8,
    borderTopWidth: 1,
    borderColor: isDarkMode ? Colors.grey76 : Colors.grey12,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  button: {flex: 1},
}));
