import type {IconComponent, IconProps} from 'App/components/icons/glyph';
import {Gradient} from 'App/components/ui/images/Gradient';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import type {GradientSettings} from 'App/helpers/colors/gradients';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toggled} from 'App/platform/toggled';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactElement} from 'react';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

export const BUTTON_TYPES = {
  primaryS: 'primaryS',
  secondaryS: 'secondaryS',
  primaryM: 'primaryM',
  secondaryM: 'secondaryM',
  subtitle: 'subtitle',
  checked: 'checked',
  linearM: 'linearM',
} as const;

export type ButtonType = keyof typeof BUTTON_TYPES;

export type ButtonProps = {
  type?: ButtonType;
  title?: string;
  /** Second line, for the type `subtitle` and for buttons with an icon on the right. */
  subtitle?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  isDarkMode?: boolean;
  /**
   * Style of the view around the button, such as its margins. `buttonStyle` is for the button
   * itself.
   */
  style?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  /** Only applied to secondary buttons, but also in light mode. */
  darkButtonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  Icon?: IconComponent;
  iconWidth?: number;
  iconHeight?: number;
  iconProps?: IconProps;
  /**
   * Shows the icon next to the title. Otherwise the icon replaces the title, except with
   * `isRightIcon` or the type `checked`.
   */
  shouldShowIcon?: boolean;
  isRightIcon?: boolean;
  /** Style of the row with icon and title. */
  rowStyle?: StyleProp<ViewStyle>;
  isLoading?: boolean;
  /** Whether a toggle button is on. Undefined for other buttons. */
  isOn?: boolean;
  /** Keeps the loader rotating while another screen is focused. */
  withoutFocusLoader?: boolean;
  /** Background gradient. Only applied to buttons of the type `linearM`. */
  buttonLinearParams?: GradientSettings;
  accessibilityLabel?: string;
  testID?: string;
};

const LOADER_COLORS = [Colors.white, Colors.taviBlue] as const;

const getIconPlace = ({type, title, shouldShowIcon, isRightIcon}: ButtonProps) => {
  if (isRightIcon) {
    return 'right';
  }
  const keepsTitle = type === 'checked' || shouldShowIcon;
  return title && keepsTitle ? 'left' : 'instead of title';
};

const Content = ({
  titleLine,
  ...props
}: Omit<ButtonProps, 'onPress'> & {titleLine: ReactElement}) => {
  const {type, disabled, isDarkMode, Icon} = props;
  const styles = useStyles(isDarkMode);
  if (props.isLoading) {
    return (
      <Loader
        size={20}
        color={LOADER_COLORS}
        // Turn off the loader's dark mode, which would cover the button's blue with the page
        // background.
        isDarkMode={false}
        // Buttons with a subtitle have no fixed height. On phones, a growing loader could stretch
        // them over the whole screen.
        style={[styles.loader, {flexGrow: type === 'subtitle' ? 0 : 1}]}
        withoutFocus={props.withoutFocusLoader}
      />
    );
  }
  if (!Icon) {
    return titleLine;
  }
  const size = {width: props.iconWidth, height: props.iconHeight};
  const iconPlace = getIconPlace(props);
  if (iconPlace === 'instead of title') {
    const [light, dark] = disabled
      ? [Colors.black24, Colors.grey54]
      : [Colors.grey100, Colors.white];
    return <Icon color={isDarkMode ? dark : light} {...size} />;
  }
  const isRight = iconPlace === 'right';
  return (
    <View
      style={[
        styles.row,
        isRight && styles.rowReversed,
        type !== 'checked' && (isRight ? styles.roomRight : styles.roomLeft),
        props.rowStyle,
      ]}
    >
      <Icon color={Colors.white} {...size} style={styles.icon} {...props.iconProps} />
      <View style={styles.title}>{titleLine}</View>
    </View>
  );
};

export const Button = ({onPress, ...props}: ButtonProps) => {
  const {type = 'primaryS', title, subtitle, disabled, isLoading} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const {buttonLinearParams, isRightIcon} = props;
  const isSecondary = type === 'secondaryS' || type === 'secondaryM';
  const isGreyed = disabled && type !== 'checked' && type !== 'linearM';

  const textStyle = [
    styles.text,
    TEXTS[type],
    isSecondary && styles.secondaryText,
    isGreyed && styles.greyedText,
    props.textStyle,
  ];

  const titleLine = (
    <FText style={textStyle} numberOfLines={1} disabled={disabled}>
      {title}
    </FText>
  );

  return (
    <View style={props.style}>
      <TouchableOpacity
        activeOpacity={0.54}
        disabled={disabled || isLoading}
        onPress={onPress}
        style={[
          styles.button,
          BOXES[type],
          isSecondary && [styles.grey, props.darkButtonStyle],
          isGreyed && styles.grey,
          props.buttonStyle,
        ]}
        accessibilityRole="button"
        accessibilityLabel={props.accessibilityLabel ?? `${title ?? ''} ${subtitle ?? ''}`}
        aria-disabled={!!disabled}
        aria-busy={!!isLoading}
        {...(props.isOn !== undefined && toggled(props.isOn))}
        testID={props.testID}
      >
        {type === 'linearM' && <Gradient {...buttonLinearParams} />}
        <Content {...props} type={type} isDarkMode={isDarkMode} titleLine={titleLine} />
        {!!subtitle && (type === 'subtitle' || isRightIcon) && (
          <FText style={[textStyle, styles.subtitle]}>{subtitle}</FText>
        )}
      </TouchableOpacity>
    </View>
  );
};

const TITLE_INDENT = deviceConfig.isIOS ? 20 : 12;

const useStyles = themed(theme => ({
  button: {borderRadius: 4, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  grey: {backgroundColor: theme.controlSecondary},
  text: {textAlign: 'center', paddingHorizontal: TITLE_INDENT},
  secondaryText: {color: theme.text},
  greyedText: {color: theme.isDarkMode ? Colors.darkDisabled : Colors.darkSecondary},
  subtitle: {...Fonts.type.base12, textAlign: 'center', marginTop: -2},
  row: {flexDirection: 'row', alignItems: 'center', maxWidth: '100%'},
  title: {flexShrink: 1},
  rowReversed: {flexDirection: 'row-reverse'},
  // Padding next to the icon, equal to the title's padding on the other side.
  roomLeft: {paddingLeft: TITLE_INDENT},
  roomRight: {paddingRight: TITLE_INDENT},
  // Aligns the icon with the title, even if the icon has its own top margin.
  icon: {top: 2, marginTop: 0},
  loader: {width: '100%', borderRadius: 4, backgroundColor: Colors.taviBlue},
}));

const primary = {backgroundColor: Colors.taviBlue};
const BOXES = StyleSheet.create({
  primaryS: {...primary, height: 40},
  secondaryS: {height: 40},
  primaryM: {...primary, height: 48},
  secondaryM: {height: 48},
  subtitle: {...primary, minHeight: 48, paddingVertical: 7},
  checked: {
    height: 40,
    backgroundColor: Colors.teal,
    alignItems: 'flex-start',
    paddingHorizontal: 16,
  },
  linearM: {height: 48, backgroundColor: Colors.transparent},
} satisfies Record<ButtonType, ViewStyle>);

const boldWhite = {...Fonts.type.bold16, color: Colors.white};
const TEXTS = StyleSheet.create({
  primaryS: boldWhite,
  secondaryS: boldWhite,
  primaryM: boldWhite,
  secondaryM: boldWhite,
  subtitle: {...Fonts.type.bold14, color: Colors.white},
  checked: {...Fonts.type.base14, color: Colors.white, paddingHorizontal: 16},
  linearM: {...Fonts.type.bold16, color: Colors.grey87},
} satisfies Record<ButtonType, TextStyle>);
