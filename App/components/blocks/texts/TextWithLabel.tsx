import type {ServerStyle} from 'App/api/records/block';
import {FText} from 'App/components/ui/text/FText';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {openOutside, openPhoneApp} from 'App/platform/openOutside';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';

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

/** A small caption over what it is about. */
export const TextWithLabel = ({label, value, handler, ...props}: TextWithLabelProps) => {
  const isDarkMode = useIsDarkMode();
  const press = handler ? PRESSES[handler] : undefined;
  return (
    <View style={getTransformBlockStyle(props.blockStyle)}>
      {!!label && (
        <FText
          style={[
            styles.label,
            props.isLabelBold && Fonts.type.bold,
            isDarkMode && ApplicationStyles.darkGreyText,
          ]}
        >
          {label}
        </FText>
      )}
      {!!value && (
        <FText
          style={[
            styles.value,
            props.isValueBold && Fonts.type.bold,
            getTransformTextStyle(props.textStyle),
            isDarkMode && ApplicationStyles.whiteText,
            !!handler && (isDarkMode ? ApplicationStyles.darkLinkText : styles.link),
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

const styles = StyleSheet.create({
  label: {...Fonts.type.base12, color: Colors.black38},
  value: {...Fonts.type.base16, color: Colors.grey87},
  link: {color: Colors.taviBlue},
});
