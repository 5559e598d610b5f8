import {Input, type InputProps} from 'App/components/ui/fields/Input';
import type {FormReply} from 'App/store/formReply';
import {useSelfSaving} from './useSelfSaving';

type SelfSavingInputProps = Pick<
  InputProps,
  'keyboardType' | 'maxLength' | 'multiline' | 'placeholder' | 'testID' | 'textContentType'
> & {
  label: string;
  /** What the server has. */
  stored?: string;
  canBeEmpty?: boolean;
  send: (text: string, reply: FormReply<void>) => void;
};

/** A text that saves itself when the field is left. */
export const SelfSavingInput = (props: SelfSavingInputProps) => {
  const {label, stored, canBeEmpty, send, ...input} = props;
  const field = useSelfSaving({label, stored, canBeEmpty, send});
  return (
    <Input
      {...input}
      label={field.label}
      value={field.text}
      useValueFromProps
      onChange={field.change}
      onBlur={field.save}
      error={field.error}
      isOnlyError
      returnKeyType={input.multiline ? 'default' : 'done'}
    />
  );
};
