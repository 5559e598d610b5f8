import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import type {ComponentType} from 'react';
import {type StyleProp, type TextStyle, TouchableOpacity, View, type ViewStyle} from 'react-native';

export type SheetHeaderProps = {
  headerTitle?: string;
  headerDescription?: string;
  headerColor?: string;
  headerStyles?: StyleProp<ViewStyle>;
  darkHeaderStyles?: StyleProp<ViewStyle>;
  headerDescriptionStyle?: StyleProp<TextStyle>;
  headerDescriptionDarkStyle?: StyleProp<TextStyle>;
  HeaderLeftIcon?: ComponentType;
  HeaderRightIcon?: ComponentType;
  /** Shown if there is no icon. Otherwise the button's label for screen readers. */
  headerLeftText?: string;
  headerRightText?: string;
  headerRightStyles?: StyleProp<ViewStyle>;
  onPressHeaderLeftButton?: () => void;
  onPressHeaderRightButton?: () => void;
  /** Label of a right button without text. */
  accessibilityLabel?: string;
};

const TEXT_SIDE = {width: deviceConfig.isTablet ? '11%' : '24%'} as const;
const ICON_SIDE = {width: 24} as const;

type SideButtonProps = {
  Icon?: ComponentType;
  /** Shown if there is no icon. */
  text?: string;
  textStyle: StyleProp<TextStyle>;
  textTestID?: string;
  onPress?: () => void;
  /** Width of the button, or of the empty space in its place. */
  width: ViewStyle;
  style?: StyleProp<ViewStyle>;
  /** Label for screen readers if there is no text. */
  label: string;
  testID: string;
};

const SideButton = (props: SideButtonProps) => {
  const {Icon, text, width} = props;
  if (!Icon && !text) {
    return <View style={width} />;
  }
  return (
    <TouchableOpacity
      hitSlop={Metrics.hitSlopSize}
      accessibilityRole="button"
      onPress={props.onPress}
      style={[width, props.style]}
      accessibilityLabel={text || props.label}
      testID={props.testID}
    >
      {Icon ? (
        <Icon />
      ) : (
        <FText style={props.textStyle} testID={props.textTestID}>
          {text}
        </FText>
      )}
    </TouchableOpacity>
  );
};

/**
 * Title of a sheet between two buttons. A missing button keeps its space, so that the title stays
 * centred.
 */
export const CustomSwipeModalHeader = (props: SheetHeaderProps) => {
  const {headerDescription, HeaderLeftIcon, HeaderRightIcon, headerLeftText, headerRightText} =
    props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const isLeftText = !!headerLeftText && !HeaderLeftIcon;
  const isRightText = !!headerRightText && !HeaderRightIcon;
  // Both buttons have the same width, so that the title is centred.
  const buttonWidth = isLeftText || isRightText ? TEXT_SIDE : ICON_SIDE;

  return (
    <View
      style={[
        styles.row,
        !!props.headerColor && {backgroundColor: props.headerColor},
        props.headerStyles,
        isDarkMode && props.darkHeaderStyles,
      ]}
      testID="customSwipeModal"
    >
      <SideButton
        Icon={HeaderLeftIcon}
        text={headerLeftText}
        textStyle={styles.buttonText}
        onPress={props.onPressHeaderLeftButton}
        width={buttonWidth}
        label="Назад"
        testID="headerLeftButton"
      />
      <View style={styles.centre}>
        <FText
          style={styles.title}
          // Allow two lines, because long titles such as "Страна производитель" don't fit between
          // two text buttons.
          numberOfLines={2}
          accessibilityRole={props.headerTitle ? 'header' : undefined}
        >
          {props.headerTitle}
        </FText>
        {!!headerDescription && (
          <FText
            style={[
              styles.description,
              props.headerDescriptionStyle,
              isDarkMode && props.headerDescriptionDarkStyle,
            ]}
          >
            {headerDescription}
          </FText>
        )}
      </View>
      <SideButton
        Icon={HeaderRightIcon}
        text={headerRightText}
        textStyle={[styles.buttonText, styles.rightText]}
        textTestID="backButton"
        onPress={props.onPressHeaderRightButton}
        width={buttonWidth}
        style={[styles.right, props.headerRightStyles]}
        label={props.accessibilityLabel || 'Закрыть'}
        testID="headerRightButton"
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 6,
    marginBottom: 16,
  },
  centre: {flex: 1, marginHorizontal: 16},
  title: {...Fonts.type.bold16, color: theme.text, textAlign: 'center'},
  description: {...Fonts.type.base12, color: theme.textMuted, textAlign: 'center'},
  buttonText: {...Fonts.type.bold14, color: theme.accent},
  right: {alignItems: 'flex-end'},
  rightText: {textAlign: 'right'},
}));
