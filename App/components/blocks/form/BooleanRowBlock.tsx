import type {ServerStyle} from 'App/api/records/block';
import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {Checkmark} from 'App/components/icons/signs';
import {Switch} from 'App/components/ui/buttons/Switch';
import {FText} from 'App/components/ui/text/FText';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import {useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {selectChosenToggle, toggleSelector} from 'App/store/block';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {noop} from 'es-toolkit/function/noop';
import {useEffect, useEffectEvent, useState} from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
} from 'react-native';

type BooleanRowBlockProps = WithHandler & {
  /** "checkmark" or "switch". */
  type?: string;
  title?: string;
  subtitle?: string;
  /** Shown instead of the check mark while it isn't set. */
  description?: string;
  checked?: boolean;
  disabled?: boolean;
  booleanComponentSize?: number;
  booleanComponentStyle?: ServerStyle;
  titleComponentStyle?: ServerStyle;
  blockStyle?: ServerStyle;
  blockStyleDark?: ServerStyle;
  titleStyle?: ServerTextStyle;
  titleStyleDark?: ServerTextStyle;
  subTitleStyle?: ServerTextStyle;
  descriptionStyle?: ServerTextStyle;
};

/** For a row with a switch, because keyboards and screen readers use the switch itself. */
const HIDDEN_FROM_KEYBOARDS = {accessible: false, focusable: false};

const useRowValue = ({checked = false, handler, handlerProps}: BooleanRowBlockProps) => {
  const runHandler = useHandler();
  const name = toText(handlerProps?.type);
  const storedValue = useAppSelector(state => toggleSelector(state, name));
  // Start with the value that the user has chosen on another page, because a row there may control
  // the same setting.
  const chosenValue = useAppSelector(state => selectChosenToggle(state, name));
  const [isChecked, setIsChecked] = useState(chosenValue ?? checked);

  const passToHandler = (value: boolean, {isProposal = false} = {}) => {
    if (handler) {
      runHandler(handler, {...handlerProps, isChecked: value, isProposal});
    }
  };
  const passInitialValue = useEffectEvent(() => {
    // The store doesn't have this value yet.
    if (isChecked !== storedValue) {
      // `isProposal` marks the value as the server's default, not as a choice of the user.
      passToHandler(isChecked, {isProposal: true});
    }
  });
  useEffect(() => passInitialValue(), []);

  const toggle = () => {
    setIsChecked(!isChecked);
    passToHandler(!isChecked);
  };
  return {isChecked, toggle};
};

type RowControlProps = BooleanRowBlockProps & {
  isChecked: boolean;
  onToggle: () => void;
  /** Name of the switch for screen readers. */
  label: string;
  darkText: StyleProp<TextStyle>;
};

const RowControl = ({isChecked, onToggle, label, darkText, ...props}: RowControlProps) => {
  const {type, description, disabled, booleanComponentSize} = props;
  if (type === 'switch') {
    return (
      <Switch
        value={isChecked}
        // Do nothing here in browsers, because a press on the switch also presses the row, which
        // toggles the value.
        onValueChange={Platform.OS === 'web' ? noop : onToggle}
        disabled={disabled}
        accessibilityLabel={label}
      />
    );
  }
  if (type !== 'checkmark') {
    return null;
  }
  if (isChecked) {
    return (
      <Checkmark
        color={Colors.taviBlue}
        width={booleanComponentSize}
        height={booleanComponentSize}
      />
    );
  }
  return (
    !!description && (
      <FText style={[styles.small, getTransformTextStyle(props.descriptionStyle), darkText]}>
        {description}
      </FText>
    )
  );
};

/** Row with a check mark or switch. Each change runs the row's handler. */
export const BooleanRowBlock = (props: BooleanRowBlockProps) => {
  const {type, title = '', subtitle = '', disabled} = props;
  const theme = useTheme();
  const {isChecked, toggle} = useRowValue(props);
  const darkText = theme.isDarkMode && {color: disabled ? theme.textSecondary : theme.text};
  const label = `${title} ${subtitle}`.trim();
  const checkboxProps = {
    accessibilityRole: 'checkbox',
    accessibilityLabel: label,
    'aria-checked': isChecked,
    'aria-disabled': !!disabled,
  } as const;
  return (
    <TouchableOpacity
      style={[
        styles.row,
        getTransformBlockStyle(props.blockStyle),
        theme.isDarkMode && getTransformBlockStyle(props.blockStyleDark),
      ]}
      onPress={toggle}
      disabled={disabled}
      {...(type === 'switch' ? HIDDEN_FROM_KEYBOARDS : checkboxProps)}
    >
      <View style={[styles.texts, getTransformBlockStyle(props.titleComponentStyle)]}>
        <FText
          style={[
            styles.title,
            getTransformTextStyle(props.titleStyle),
            darkText,
            theme.isDarkMode && getTransformTextStyle(props.titleStyleDark),
          ]}
        >
          {title}
        </FText>
        {!!subtitle && (
          <FText style={[styles.small, getTransformTextStyle(props.subTitleStyle), darkText]}>
            {subtitle}
          </FText>
        )}
      </View>
      <View style={getTransformBlockStyle(props.booleanComponentStyle)}>
        <RowControl
          {...props}
          isChecked={isChecked}
          onToggle={toggle}
          label={label}
          darkText={darkText}
        />
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: 16},
  texts: {flex: 1},
  title: {...Fonts.type.base14, color: Colors.grey87},
  small: {...Fonts.type.base12, color: Colors.grey54},
});
