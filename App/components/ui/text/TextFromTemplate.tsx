import {withStableProps} from 'App/components/withStableProps';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {splitTemplate, type TemplatePart} from 'App/helpers/text/templates';
import type {StyleProp, TextStyle} from 'react-native';
import {FText} from './FText';

type TextFromTemplateProps = {
  template?: string | null;
  /** Values by the name of their placeholder. A value is a string or an object with a `value`. */
  data: Readonly<Record<string, unknown>>;
  style?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  onPressValue?: () => void;
  testID?: string;
};

/** The value of this placeholder is formatted as a price. */
const COST = 'cost';

const TextFromTemplateBase = (props: TextFromTemplateProps) => {
  const {template, onPressValue, testID} = props;
  const parts = splitTemplate(template, props.data);
  if (!parts) {
    return (
      <FText style={props.textStyle} testID={testID}>
        {template}
      </FText>
    );
  }
  const formatPart = ({item, isValue, key}: TemplatePart) =>
    isValue && key === COST ? setDecimalPoint(item) : item;
  return (
    <FText style={props.style} testID={testID}>
      {parts.map((part, index) => (
        <FText
          // biome-ignore lint/suspicious/noArrayIndexKey: the order of the parts is fixed
          key={index}
          style={part.isValue ? props.valueStyle : props.textStyle}
          onPress={part.isValue ? onPressValue : undefined}
          accessibilityRole={part.isValue && onPressValue ? 'link' : undefined}
        >
          {formatPart(part)}
        </FText>
      ))}
    </FText>
  );
};

/**
 * Fills in a template. Only the value of the first placeholder gets `valueStyle` and
 * `onPressValue`.
 */
export const TextFromTemplate = withStableProps(TextFromTemplateBase);
