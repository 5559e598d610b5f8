import {Share} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';
import type {HeaderAction} from './NavBar';

export type HeaderButtonsProps = {
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** Shows the buttons in `data`. Otherwise shows the share button if `onPressShare` is set. */
  isCustom?: boolean;
  data?: HeaderAction[];
  onPressShare?: () => void;
};

const ActionContent = ({Icon, label, iconParams}: HeaderAction) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  if (!Icon) {
    return <FText style={styles.label}>{label}</FText>;
  }
  const {darkColor, ...icon} = iconParams ?? {};
  const color = isDarkMode
    ? (darkColor ?? icon.color ?? Colors.white)
    : (icon.color ?? Colors.grey100);
  return <Icon {...icon} color={color} />;
};

export const HeaderButtons = (props: HeaderButtonsProps) => {
  const {style, testID, isCustom, data, onPressShare} = props;
  const theme = useTheme();
  const styles = useStyles();
  if (isCustom && data) {
    return (
      <View style={[styles.actions, style]} testID={testID}>
        {data.map((action, index) => (
          <TouchableOpacity
            key={action.label ?? index}
            style={index === 0 && data.length > 1 && styles.first}
            hitSlop={Metrics.hitSlopCloseButton}
            onPress={action.onPress}
            accessibilityRole="button"
            accessibilityLabel={action.label}
            testID={`headerButton-${index}`}
          >
            <ActionContent {...action} />
          </TouchableOpacity>
        ))}
      </View>
    );
  }
  return (
    <View style={[styles.share, style]} testID={testID}>
      {!!onPressShare && (
        <TouchableOpacity
          style={[styles.row, props.iconStyle]}
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={onPressShare}
          accessibilityRole="button"
          accessibilityLabel="Поделиться"
        >
          <Share color={theme.textStrong} />
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row'},
  actions: {flexDirection: 'row', justifyContent: 'flex-end'},
  share: {justifyContent: 'center'},
  first: {marginRight: 16},
  label: {...Fonts.type.bold14, color: theme.accent},
}));
