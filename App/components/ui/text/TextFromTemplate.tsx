import {withStableProps} from 'App/components/withStableProps';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {replaceInTemplate, type TemplatePart} from 'App/helpers/text/templates';
import type {ReactNode} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {FText} from './FText';

type TextFromTemplateProps = {
  template?: string | null;
  /** What stands for the template's placeholder, by its name: a text, or a record with a `value`. */
  data?: Readonly<Record<string, unknown>> | null;
  /** The value begins a new line. */
  lineBreak?: boolean;
  prefix?: ReactNode;
  postfix?: ReactNode;
  style?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  onPressValue?: () => void;
  /** A blank between the parts. */
  isWhiteSpace?: boolean;
  /** Follows a price. */
  currencySign?: string;
  testID?: string;
};

/** The name of a placeholder for a price. */
const COST = 'cost';

const DrawnText = (props: TextFromTemplateProps) => {
  const {template, data, currencySign = '', isWhiteSpace = true, onPressValue, testID} = props;
  const parts =
    template && data ? replaceInTemplate(template, data, !!props.lineBreak, false, true) : '';
  if (typeof parts === 'string') {
    return (
      <FText style={props.textStyle} testID={testID}>
        {parts}
      </FText>
    );
  }
  const write = ({item, isValue, key}: TemplatePart) =>
    isValue && key === COST ? `${setDecimalPoint(item)}${currencySign}` : item;
  return (
    <FText style={props.style} testID={testID}>
      {props.prefix}
      {parts.map((part, index) => (
        <FText
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text
          key={index}
          style={part.isValue ? props.valueStyle : props.textStyle}
          onPress={part.isValue ? onPressValue : undefined}
          accessibilityRole={part.isValue && onPressValue ? 'link' : undefined}
        >
          {`${index > 0 && isWhiteSpace ? ' ' : ''}${write(part)}`}
        </FText>
      ))}
      {props.postfix}
    </FText>
  );
};

/** A text of the server with one value in it, which may look different and be pressed. */
export const TextFromTemplate = withStableProps(DrawnText);
