import type {InlineLink} from 'App/api/records/user';
import {multipleReplaceInTemplate} from 'App/helpers/text/templates';
import {openOutside} from 'App/platform/openOutside';
import {themed} from 'App/theme/themed';
import {type StyleProp, Text, type TextStyle} from 'react-native';

type TextFromMultipleTemplateProps = {
  /** Text with placeholders, such as "Принимаю {agreement_link} и условия". */
  template?: string;
  data?: Record<string, InlineLink>;
  textStyle?: StyleProp<TextStyle>;
  openUrl: (url: string) => void;
  /** Called after each press on a link. */
  onPress?: () => void;
  testID?: string;
};

/** Server text with links, phone numbers and email addresses. */
export const TextFromMultipleTemplate = (props: TextFromMultipleTemplateProps) => {
  const {template, data, openUrl} = props;
  const styles = useStyles();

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
    <Text style={[styles.text, props.textStyle]} testID={props.testID}>
      {multipleReplaceInTemplate(template, data).map((part, index) =>
        part.isValue ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the order of the parts is fixed
            key={index}
            style={styles.value}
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

const useStyles = themed(theme => ({
  text: {color: theme.text},
  value: {color: theme.accent},
}));
