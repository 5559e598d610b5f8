import {Wish} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {SwipeActionList} from 'App/store/sheets';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {getSwipeActions} from './swipeActions';

type ModalSwipeActionsProps = SwipeActionList & {
  /** Comes before the row's own action, which may open another sheet. */
  onPressAction?: () => void;
  isDarkMode?: boolean;
};

/** The rows of a sheet in which one chooses what to do. */
export const ModalSwipeActions = ({
  type,
  actions,
  onPressAction,
  isDarkMode: givenScheme,
  ...flags
}: ModalSwipeActionsProps) => {
  const isDarkMode = useIsDarkMode(givenScheme);
  const styles = useStyles(isDarkMode);
  return getSwipeActions(type, flags, actions.length).map(
    ({text, Icon, iconProps, disabled}, i) => {
      const [light, dark] = disabled
        ? [Colors.grey24, Colors.grey54]
        : [Colors.grey87, Colors.white];
      const color = isDarkMode ? dark : light;
      return (
        <TouchableOpacity
          key={text}
          disabled={disabled}
          onPress={() => {
            onPressAction?.();
            actions[i]?.();
          }}
          style={[styles.row, ApplicationStyles.layoutPadding]}
          accessibilityRole="button"
          accessibilityLabel={text}
          aria-disabled={!!disabled}
          testID={text}
        >
          <View style={styles.icon}>
            {Icon === Wish ? (
              <Wish inactiveColor={color} strokeWidth="0" size={24} />
            ) : (
              <Icon color={color} isDarkMode={isDarkMode} {...iconProps} />
            )}
          </View>
          <FText style={[styles.text, disabled && styles.greyed]}>{text}</FText>
        </TouchableOpacity>
      );
    },
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: 12},
  icon: {width: 24, height: 24, marginRight: 16, alignItems: 'center', justifyContent: 'center'},
  text: {...Fonts.type.bold14, color: theme.text, flex: 1},
  greyed: {color: theme.textDisabled},
}));
