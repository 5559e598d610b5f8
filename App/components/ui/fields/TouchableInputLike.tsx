import {Input, type InputProps} from './Input';

type TouchableInputLikeProps = Pick<
  InputProps,
  'label' | 'value' | 'hint' | 'error' | 'containerStyle' | 'testID'
> & {onPress: () => void};

/** Button that looks like a form field and opens a list or page to select the value. */
export const TouchableInputLike = (props: TouchableInputLikeProps) => (
  <Input {...props} useValueFromProps isOnlyError isStub handler />
);
