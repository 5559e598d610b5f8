import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';

type AnalogBtnProps = {itemSid?: number; disabled?: boolean};

const TITLE = 'Аналоги';

/** Opens what can be bought in an item's place. */
export const AnalogBtn = ({itemSid, disabled}: AnalogBtnProps) => {
  const isDarkMode = useIsDarkMode();
  const [text, ground] = isDarkMode
    ? [Colors.skyBlue, Colors.deepBlue]
    : [Colors.deepBlue, Colors.skyBlue];

  const openAnalogues = () => {
    const navigation = getInstance();
    const isWishList = navigation?.getCurrentRoute()?.name === 'WishList';
    navigation?.navigate('OtherItemList', {
      title: TITLE,
      itemSid,
      listType: 'similar',
      ...(isWishList && {rsID: 'wishlist_analogues'}),
    });
  };

  return (
    <TouchableOpacity
      style={[
        styles.button,
        {backgroundColor: ground},
        disabled && (isDarkMode ? ApplicationStyles.darkGreyBackground : styles.disabled),
      ]}
      onPress={openAnalogues}
      disabled={disabled}
      accessibilityRole="button"
      aria-disabled={!!disabled}
    >
      <FText
        style={[
          styles.title,
          {color: text},
          disabled && (isDarkMode ? ApplicationStyles.lightGreyText : styles.disabledTitle),
        ]}
        numberOfLines={1}
      >
        {TITLE}
      </FText>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  button: {
    height: 40,
    maxWidth: '100%',
    borderRadius: 4,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: Fonts.type.bold16,
  disabled: {backgroundColor: Colors.grey8},
  disabledTitle: {color: Colors.grey24},
});
