import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import type {ComponentType, ReactNode} from 'react';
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
  onPress?: () => void;
  style: StyleProp<ViewStyle>;
  accessibilityLabel: string;
  testID: string;
  children: ReactNode;
};

const SideButton = (props: SideButtonProps) => (
  <TouchableOpacity hitSlop={Metrics.hitSlopSize} accessibilityRole="button" {...props} />
);

/**
 * Title of a sheet between two buttons. A missing button keeps its space, so that the title stays
 * centred.
 */
export const CustomSwipeModalHeader = (props: SheetHeaderProps) => {
  const {headerDescription, HeaderLeftIcon, HeaderRightIcon, headerLeftText, headerRightText} =
    props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const hasText = (headerLeftText && !HeaderLeftIcon) || (headerRightText && !HeaderRightIcon);
  const side = hasText ? TEXT_SIDE : ICON_SIDE;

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
      {HeaderLeftIcon || headerLeftText ? (
        <SideButton
          onPress={props.onPressHeaderLeftButton}
          style={side}
          accessibilityLabel={headerLeftText || 'Назад'}
          testID="headerLeftButton"
        >
          {HeaderLeftIcon ? (
            <HeaderLeftIcon />
          ) : (
            <FText style={styles.buttonText}>{headerLeftText}</FText>
          )}
        </SideButton>
      ) : (
        <View style={side} />
      )}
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
      {HeaderRightIcon || headerRightText ? (
        <SideButton
          onPress={props.onPressHeaderRightButton}
          style={[styles.right, side, props.headerRightStyles]}
          accessibilityLabel={headerRightText || props.accessibilityLabel || 'Закрыть'}
          testID="headerRightButton"
        >
          {HeaderRightIcon ? (
            <HeaderRightIcon />
          ) : (
            <FText style={[styles.buttonText, styles.rightText]} testID="backButton">
              {headerRightText}
            </FText>
          )}
        </SideButton>
      ) : (
        <View style={side} />
      )}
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
