import {PasswordInput} from 'App/components/ui/fields/PasswordInput';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {toMessage} from 'App/helpers/server/errors';
import type {FieldBlockProps} from './InputBlock';

export const PasswordInputBlock = (props: FieldBlockProps) => {
  const {id, name, error, blockStyle, inputStyle, params, onChange} = props;
  return (
    <PasswordInput
      {...props}
      error={toMessage(error)}
      containerStyle={getTransformBlockStyle(blockStyle)}
      inputStyle={getTransformBlockStyle(inputStyle)}
      onChange={text => onChange?.(text, params, name, error)}
      testID={id}
    />
  );
};
