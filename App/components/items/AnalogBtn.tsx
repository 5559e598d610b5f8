import {FText} from 'App/components/ui/text/FText';
import {getInstance} from 'App/navigation/navigationHandle';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type AnalogBtnProps = {itemSid?: number; disabled?: boolean};

const TITLE = 'Аналоги';

export const AnalogBtn = ({itemSid, disabled}: AnalogBtnProps) => {
  const styles = useStyles();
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
      style={[styles.button, disabled && styles.disabled]}
      onPress={openAnalogues}
      disabled={disabled}
      accessibilityRole="button"
      aria-disabled={!!disabled}
    >
      <FText style={[styles.title, disabled && styles.disabledTitle]} numberOfLines={1}>
        {TITLE}
      </FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  button: {
    height: 40,
    maxWidth: '100%',
    borderRadius: 4,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.isDarkMode ? Colors.deepBlue : Colors.skyBlue,
  },
  title: {...Fonts.type.bold16, color: theme.isDarkMode ? Colors.skyBlue : Colors.deepBlue},
  disabled: {backgroundColor: theme.controlSecondary},
  disabledTitle: {color: theme.textDisabled},
}));
