import type {InlineLink} from 'App/api/records/user';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {multipleReplaceInTemplate} from 'App/helpers/text/templates';
import {openOutside} from 'App/platform/openOutside';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {type StyleProp, StyleSheet, Text, type TextStyle} from 'react-native';

type TextFromMultipleTemplateProps = {
  /** "Принимаю {agreement_link} и условия" */
  template?: string;
  data?: Record<string, InlineLink>;
  textStyle?: StyleProp<TextStyle>;
  /** Laid over the colour of the dark scheme. */
  darkTextStyle?: StyleProp<TextStyle>;
  openUrl: (url: string) => void;
  /** Called after each press on a value. */
  onPress?: () => void;
  testID?: string;
};

/** A server's text in which links, phones and addresses can be pressed. */
export const TextFromMultipleTemplate = (props: TextFromMultipleTemplateProps) => {
  const {template, data, openUrl} = props;
  const isDarkMode = useIsDarkMode();
  const textStyle = [
    styles.text,
    props.textStyle,
    isDarkMode && [styles.darkText, props.darkTextStyle],
  ];

  const press = ({type, value = '', url}: InlineLink) => {
    if (type === 'phone') {
      openOutside(`tel:${value.replace(/\s/g, '')}`);
    } else if (type === 'mail') {
      openOutside(`mailto:${value}`);
    } else if (type === 'link' && url) {
      openUrl(url);
    }
    props.onPress?.();
  };

  return (
    <Text style={textStyle} testID={props.testID}>
      {multipleReplaceInTemplate(template, data).map((part, index) =>
        part.isValue ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts follow the text
            key={index}
            style={[styles.value, isDarkMode && ApplicationStyles.darkLinkText]}
            onPress={() => press(part)}
            accessibilityRole="link"
          >
            {part.value}
          </Text>
        ) : (
          part.value
        ),
      )}
    </Text>
  );
};

const styles = StyleSheet.create({
  text: {color: Colors.grey87},
  darkText: {color: Colors.white},
  value: {color: Colors.taviBlue},
});
