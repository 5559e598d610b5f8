import {FText} from 'App/components/ui/text/FText';
import {Highlighter} from 'App/components/ui/text/Highlighter';
import {deviceConfig} from 'App/config/deviceConfig';
import {described} from 'App/platform/described';
import {toggled} from 'App/platform/toggled';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {
  type Insets,
  type StyleProp,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

type RowProps<Position> = {
  title?: ReactNode;
  /**
   * Whether the row is the selected option, for screen readers. Undefined if the row isn't an
   * option.
   */
  isSelected?: boolean;
  /** Replaces the title for screen readers. */
  label?: string;
  titleStyle?: StyleProp<TextStyle>;
  numberOfLinesTitle?: number;
  /** Shown on the same line after the title. */
  titleIcon?: ReactNode;
  /** Search query. Its words are highlighted in the title. */
  highlighter?: string;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  leftIcon?: ReactNode;
  leftIconStyle?: StyleProp<ViewStyle>;
  rightIcon?: ReactNode;
  rightIconStyle?: StyleProp<ViewStyle>;
  /** Turns the icon on the right into a separate button. */
  onPressRightIcon?: (position: Position) => void;
  rightIconLabel?: string;
  /** Identifies the row in `onPressRightIcon`, for example by its number. */
  position?: Position;
  hitSlop?: Insets;
  /** Called with the title, or with an empty string if the title isn't a string. */
  onPress?: (title: string) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const RowTexts = (props: Omit<RowProps<unknown>, 'onPress' | 'onPressRightIcon'>) => {
  const {title, highlighter, description, testID = 'row'} = props;
  const styles = useStyles();
  return (
    <View style={styles.texts}>
      {!!title && (
        <View style={styles.title} testID={testID}>
          {highlighter && typeof title === 'string' ? (
            <Highlighter hint={highlighter} title={title} />
          ) : (
            <FText style={[styles.text, props.titleStyle]} numberOfLines={props.numberOfLinesTitle}>
              {title}
            </FText>
          )}
          {props.titleIcon}
        </View>
      )}
      {!!description && (
        <FText
          style={[styles.description, props.descriptionStyle]}
          testID={`${testID}-Description`}
        >
          {description}
        </FText>
      )}
    </View>
  );
};

export const Row = <Position,>({onPress, onPressRightIcon, ...props}: RowProps<Position>) => {
  const {title, description, leftIcon, rightIcon, testID = 'row'} = props;
  const styles = useStyles();
  const text = typeof title === 'string' ? title : '';

  const right = !!rightIcon && (
    <View style={[styles.right, props.rightIconStyle]} testID={`${testID}-icon`}>
      {rightIcon}
    </View>
  );
  const body = (
    <>
      {!!leftIcon && <View style={props.leftIconStyle}>{leftIcon}</View>}
      <RowTexts {...props} />
      {!onPressRightIcon && right}
    </>
  );
  return (
    <View style={[styles.row, props.style]}>
      {onPress ? (
        <TouchableOpacity
          style={styles.body}
          onPress={() => onPress(text)}
          accessibilityRole="button"
          accessibilityLabel={props.label ?? text}
          {...described(description)}
          {...(props.isSelected !== undefined && toggled(props.isSelected))}
        >
          {body}
        </TouchableOpacity>
      ) : (
        // Don't use a disabled button here, because screen readers couldn't reach a switch inside
        // the button.
        <View style={styles.body}>{body}</View>
      )}
      {!!onPressRightIcon && right && (
        // Keep this button outside the row's button, because screen readers can't reach a button
        // inside another one.
        <TouchableOpacity
          hitSlop={props.hitSlop ?? Metrics.hitSlopSize}
          onPress={() => onPressRightIcon(props.position as Position)}
          accessibilityRole="button"
          accessibilityLabel={props.rightIconLabel ?? testID}
        >
          {right}
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: theme.background,
  },
  body: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center'},
  text: {
    ...(deviceConfig.isIOS ? Fonts.type.base20 : Fonts.type.base16),
    flexShrink: 1,
    color: theme.text,
  },
  description: {
    ...Fonts.type.base12,
    color: theme.isDarkMode ? Colors.darkSecondary : Colors.black54,
  },
  right: {justifyContent: 'center', marginLeft: 12},
}));
