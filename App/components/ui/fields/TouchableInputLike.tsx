import {Input, type InputProps} from './Input';

type TouchableInputLikeProps = Pick<
  InputProps,
  'label' | 'value' | 'hint' | 'error' | 'containerStyle' | 'testID'
> & {onPress: () => void};

/** Looks like a field among others, and opens what its value is chosen from. */
export const TouchableInputLike = (props: TouchableInputLikeProps) => (
  <Input {...props} useValueFromProps isOnlyError isStub handler />
);
