import {Input, type InputProps} from 'App/components/ui/fields/Input';
import type {FormReply} from 'App/store/formReply';
import {useSelfSaving} from './useSelfSaving';

type SelfSavingInputProps = Pick<
  InputProps,
  | 'hint'
  | 'keyboardType'
  | 'maxLength'
  | 'multiline'
  | 'placeholder'
  | 'selectTextOnFocus'
  | 'testID'
  | 'textContentType'
> & {
  label: string;
  /** What the server has. */
  stored?: string;
  canBeEmpty?: boolean;
  /** Stands under it while it is empty. */
  emptyError?: string;
  send: (text: string, reply: FormReply<void>) => void;
};

/** A text that saves itself when the field is left. */
export const SelfSavingInput = ({
  label,
  stored,
  send,
  canBeEmpty,
  emptyError,
  ...props
}: SelfSavingInputProps) => {
  const field = useSelfSaving({label, stored, send, canBeEmpty});
  return (
    <Input
      {...props}
      label={field.label}
      value={field.text}
      useValueFromProps
      onChange={field.change}
      onBlur={field.save}
      error={field.error || (field.text ? '' : emptyError)}
      isOnlyError
      returnKeyType={props.multiline ? 'default' : 'done'}
    />
  );
};
