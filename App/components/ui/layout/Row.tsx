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
  /** For screen readers, of a row among others that one is chosen from. */
  isSelected?: boolean;
  /** What screen readers say in place of the title. */
  label?: string;
  titleStyle?: StyleProp<TextStyle>;
  numberOfLinesTitle?: number;
  /** Follows the title on its line. */
  titleIcon?: ReactNode;
  /** A search whose words stand out in the title. */
  highlighter?: string;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  leftIcon?: ReactNode;
  leftIconStyle?: StyleProp<ViewStyle>;
  rightIcon?: ReactNode;
  rightIconStyle?: StyleProp<ViewStyle>;
  /** Makes the element on the right a button of its own. */
  onPressRightIcon?: (position: Position) => void;
  rightIconLabel?: string;
  /** Handed back by the press on the right. */
  position?: Position;
  hitSlop?: Insets;
  /** Gets the title, if that is a text. */
  onPress?: (title: string) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One line of a list: a title with something before and behind it. */
export const Row = <Position,>(props: RowProps<Position>) => {
  const {title, highlighter, description, leftIcon, rightIcon, testID = 'row'} = props;
  const {onPress, onPressRightIcon} = props;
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
      <View style={styles.texts}>
        {!!title && (
          <View style={styles.title} testID={testID}>
            {highlighter && text ? (
              <Highlighter hint={highlighter} title={text} />
            ) : (
              <FText
                style={[styles.text, props.titleStyle]}
                numberOfLines={props.numberOfLinesTitle}
              >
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
        // A switch on the right would be out of reach within a button, even a dead one.
        <View style={styles.body}>{body}</View>
      )}
      {!!onPressRightIcon && right && (
        // Beside the row's own button: inside, a screen reader couldn't reach it.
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
