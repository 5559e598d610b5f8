import {EyeClosed, EyeOpened} from 'App/components/icons/signs';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Input, type InputProps} from './Input';
import {KEEPS_FOCUS} from './keepsFocus';

type PasswordInputProps = Pick<
  InputProps,
  | 'value'
  | 'label'
  | 'placeholder'
  | 'hint'
  | 'error'
  | 'isOnlyError'
  | 'editable'
  | 'blurOnSubmit'
  | 'returnKeyType'
  | 'containerStyle'
  | 'inputStyle'
  | 'testID'
  | 'onChange'
  | 'onFocus'
  | 'onBlur'
  | 'onSubmit'
  | 'onRef'
> & {
  /** Whether the user chooses a new password. Password managers then suggest one. */
  isNew?: boolean;
};

export const PasswordInput = ({isNew, ...props}: PasswordInputProps) => {
  const {testID} = props;
  const isDarkMode = useIsDarkMode();
  const [isHidden, setIsHidden] = useState(true);
  const Eye = isHidden ? EyeClosed : EyeOpened;
  return (
    <Input
      {...props}
      secureTextEntry={isHidden}
      textContentType={isNew ? 'newPassword' : 'password'}
      endButton={
        <View style={[styles.eye, !!props.label && styles.besideLabel]} {...KEEPS_FOCUS}>
          <TouchableOpacity
            onPress={() => setIsHidden(!isHidden)}
            hitSlop={12}
            accessibilityRole="button"
            accessibilityLabel={`${isHidden ? 'Показать' : 'Скрыть'} пароль`}
            testID={testID && `eyeClosed-${testID}`}
          >
            <Eye color={isDarkMode ? Colors.grey38 : Colors.black24} />
          </TouchableOpacity>
        </View>
      }
    />
  );
};

const styles = StyleSheet.create({
  eye: {marginLeft: 12},
  // Keeps the button in the middle of a field with a label, where the text is below the middle.
  besideLabel: {marginTop: -20},
});
