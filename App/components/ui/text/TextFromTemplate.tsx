import {withStableProps} from 'App/components/withStableProps';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {splitTemplate, type TemplatePart} from 'App/helpers/text/templates';
import type {StyleProp, TextStyle} from 'react-native';
import {FText} from './FText';

type TextFromTemplateProps = {
  template?: string | null;
  /** What stands for the template's placeholder, by its name: a text, or a record with a `value`. */
  data: Readonly<Record<string, unknown>>;
  style?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  onPressValue?: () => void;
  testID?: string;
};

/** The name of a placeholder for a price. */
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
  const write = ({item, isValue, key}: TemplatePart) =>
    isValue && key === COST ? setDecimalPoint(item) : item;
  return (
    <FText style={props.style} testID={testID}>
      {parts.map((part, index) => (
        <FText
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text
          key={index}
          style={part.isValue ? props.valueStyle : props.textStyle}
          onPress={part.isValue ? onPressValue : undefined}
          accessibilityRole={part.isValue && onPressValue ? 'link' : undefined}
        >
          {write(part)}
        </FText>
      ))}
    </FText>
  );
};

/** A text of the server with one value in it, which may look different and be pressed. */
export const TextFromTemplate = withStableProps(TextFromTemplateBase);
