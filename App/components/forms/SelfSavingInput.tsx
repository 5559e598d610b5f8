import {Input, type InputProps} from 'App/components/ui/fields/Input';
import type {FormReply} from 'App/store/formReply';
import {useSelfSaving} from './useSelfSaving';

type SelfSavingInputProps = Pick<
  InputProps,
  'keyboardType' | 'maxLength' | 'placeholder' | 'testID' | 'textContentType'
> & {
  label: string;
  /** What the server has. */
  stored?: string;
  send: (text: string, reply: FormReply<void>) => void;
};

/** A text that saves itself when the field is left. */
export const SelfSavingInput = ({label, stored, send, ...props}: SelfSavingInputProps) => {
  const field = useSelfSaving({label, stored, send});
  return (
    <Input
      {...props}
      label={field.label}
      value={field.text}
      useValueFromProps
      onChange={field.change}
      onBlur={field.save}
      error={field.error}
      isOnlyError
      returnKeyType="done"
    />
  );
};
