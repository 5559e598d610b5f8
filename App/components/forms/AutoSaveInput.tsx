import {Input, type InputProps} from 'App/components/ui/fields/Input';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {useAutoSave} from './useAutoSave';

type AutoSaveInputProps = Pick<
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
  /** Value that is saved on the server. */
  stored?: string;
  canBeEmpty?: boolean;
  emptyError?: string;
  send: (text: string, reply: FormCallbacks<void>) => void;
};

/** Text field that saves automatically when it loses focus. */
export const AutoSaveInput = ({
  label,
  stored,
  send,
  canBeEmpty,
  emptyError,
  ...props
}: AutoSaveInputProps) => {
  const field = useAutoSave({label, stored, send, canBeEmpty});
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
