import {Wish} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {getSwipeActions, type SwipeActionList} from './swipeActions';

type ModalSwipeActionsProps = SwipeActionList & {
  /** Close the sheet here: the action's own callback runs afterwards and may open another sheet. */
  onPressAction?: () => void;
  isDarkMode?: boolean;
};

const NORMAL_ICON = {light: Colors.grey87, dark: Colors.white};
const GREYED_ICON = {light: Colors.grey24, dark: Colors.grey54};

type ActionRowProps = {
  action: ReturnType<typeof getSwipeActions>[number];
  onSelect: () => void;
  isDarkMode: boolean;
};

const ActionRow = ({action, onSelect, isDarkMode}: ActionRowProps) => {
  const {text, Icon, iconProps, disabled} = action;
  const styles = useStyles(isDarkMode);
  const colors = disabled ? GREYED_ICON : NORMAL_ICON;
  const color = isDarkMode ? colors.dark : colors.light;
  return (
    <TouchableOpacity
      disabled={disabled}
      onPress={onSelect}
      style={[styles.row, ApplicationStyles.layoutPadding]}
      accessibilityRole="button"
      accessibilityLabel={text}
      aria-disabled={!!disabled}
      testID={text}
    >
      <View style={styles.icon}>
        {Icon === Wish ? (
          // The heart icon has other props for its colour than the other icons.
          <Wish inactiveColor={color} strokeWidth="0" size={24} />
        ) : (
          <Icon color={color} isDarkMode={isDarkMode} {...iconProps} />
        )}
      </View>
      <FText style={[styles.text, disabled && styles.greyed]}>{text}</FText>
    </TouchableOpacity>
  );
};

/** Only the rows with the actions. Render them in a sheet. */
export const ModalSwipeActions = ({
  onPressAction,
  isDarkMode: givenScheme,
  ...menu
}: ModalSwipeActionsProps) => {
  const isDarkMode = useIsDarkMode(givenScheme);
  return getSwipeActions(menu).map(action => (
    <ActionRow
      key={action.text}
      action={action}
      onSelect={() => {
        onPressAction?.();
        action.onPress?.();
      }}
      isDarkMode={isDarkMode}
    />
  ));
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: 12},
  icon: {width: 24, height: 24, marginRight: 16, alignItems: 'center', justifyContent: 'center'},
  text: {...Fonts.type.bold14, color: theme.text, flex: 1},
  greyed: {color: theme.textDisabled},
}));
