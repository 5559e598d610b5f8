import type {ServerStyle} from 'App/api/records/block';
import {Input, type InputProps} from 'App/components/ui/fields/Input';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {type Fields, toText} from 'App/helpers/server/coerce';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';

/**
 * Props of the text fields in a server-driven form. The form adds the value, the error and the
 * callbacks.
 */
export type FieldBlockProps = Omit<InputProps, 'error' | 'onChange' | 'inputStyle' | 'testID'> & {
  id?: string;
  name?: string;
  error?: string | string[];
  blockStyle?: ServerStyle;
  inputStyle?: ServerStyle;
  params?: unknown;
  onChange?: (value: string, params: unknown, name?: string, error?: string | string[]) => void;
};

type InputBlockProps = FieldBlockProps & {
  personType?: unknown;
  /** Turns the field into a button that opens another screen. */
  handler?: string;
  handlerProps?: Fields;
};

const NUMBERS: InputProps['keyboardType'][] = ['number-pad', 'numeric', 'phone-pad', 'decimal-pad'];

/** Text field of a server-driven form. With a handler, it opens another screen instead. */
export const InputBlock = (props: InputBlockProps) => {
  const {id, name, label, placeholder, error, keyboardType, multiline} = props;
  const {blockStyle, inputStyle, params, personType, handler, handlerProps, onChange} = props;
  const change = (text: string) =>
    onChange?.(
      // Replace the comma with a point, because some keyboards offer only a comma.
      NUMBERS.includes(keyboardType) ? text.replace(',', '.') : text,
      // Fields of refund forms have a `personType` instead of `params`.
      params || personType,
      name,
      error,
    );
  const open = () => {
    const target = toText(handlerProps?.navigateTo);
    if (target) {
      getInstance()?.open(target, handlerProps?.navigateParams as Fields | undefined);
    }
  };
  return (
    <Input
      {...props}
      label={label ?? placeholder}
      error={toMessage(error)}
      textContentType={keyboardType === 'email-address' ? 'username' : props.textContentType}
      blurOnSubmit={!multiline}
      containerStyle={getTransformBlockStyle(blockStyle)}
      inputStyle={getTransformBlockStyle(inputStyle)}
      isStub={!!handler}
      onPress={handler ? open : undefined}
      onChange={change}
      testID={id}
    />
  );
};
