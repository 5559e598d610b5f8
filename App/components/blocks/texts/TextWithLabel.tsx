import type {ServerStyle} from 'App/api/records/block';
import {FText} from 'App/components/ui/text/FText';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {openOutside, openPhoneApp} from 'App/platform/openOutside';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type TextWithLabelProps = {
  label?: string;
  value?: string;
  /** "link" or "phone". */
  handler?: string;
  isLabelBold?: boolean;
  isValueBold?: boolean;
  textStyle?: ServerTextStyle;
  blockStyle?: ServerStyle;
};

const PRESSES: Partial<Record<string, (value: string) => void>> = {
  link: value => openOutside(toAbsoluteLink(value)),
  phone: openPhoneApp,
};

export const TextWithLabel = ({label, value, handler, ...props}: TextWithLabelProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const press = handler ? PRESSES[handler] : undefined;
  return (
    <View style={getTransformBlockStyle(props.blockStyle)}>
      {!!label && (
        <FText style={[styles.label, props.isLabelBold && Fonts.type.bold]}>{label}</FText>
      )}
      {!!value && (
        <FText
          style={[
            styles.value,
            props.isValueBold && Fonts.type.bold,
            getTransformTextStyle(props.textStyle),
            theme.isDarkMode && {color: theme.text},
            !!handler && styles.link,
          ]}
          onPress={press && (() => press(value))}
          accessibilityRole={press && 'link'}
        >
          {value}
        </FText>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  label: {...Fonts.type.base12, color: theme.isDarkMode ? Colors.darkSecondary : Colors.black38},
  value: {...Fonts.type.base16, color: theme.text},
  link: {color: theme.accent},
}));
