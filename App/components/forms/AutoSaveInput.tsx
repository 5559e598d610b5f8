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
  /** What the server has. */
  stored?: string;
  canBeEmpty?: boolean;
  /** Stands under it while it is empty. */
  emptyError?: string;
  send: (text: string, reply: FormCallbacks<void>) => void;
};

/** A text that saves itself when the field is left. */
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
