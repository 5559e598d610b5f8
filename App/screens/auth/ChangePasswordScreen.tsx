import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {PasswordInput} from 'App/components/ui/fields/PasswordInput';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import {useEffect, useEffectEvent} from 'react';

/** Replaces the password of whoever knows the old one. */
const ChangePasswordScreen = ({navigation}: ScreenProps<'ChangePassword'>) => {
  const dispatch = useAppDispatch();
  const {getField, message, submit} = useForm({
    initial: {oldPassword: '', newPassword: '', newPasswordConfirm: ''},
    send: (passwords, reply) =>
      dispatch(userActions.passwordChangeRequest({...passwords, ...reply})),
    onSuccess: navigation.goBack,
  });

  const send = useEffectEvent(submit);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Готово', onPress: () => send()}]});
  }, [navigation]);

  return (
    <FormPage testID="changePasswordScreen">
      <PasswordInput
        {...getField('oldPassword')}
        label="Старый пароль"
        placeholder="Введите ваш старый пароль."
        testID="oldPasswordInput"
      />
      <PasswordInput
        {...getField('newPassword')}
        isNew
        label="Новый пароль"
        placeholder="Не короче шести символов."
        testID="newPasswordInput"
      />
      <PasswordInput
        {...getField('newPasswordConfirm')}
        isNew
        label="Повторите новый пароль"
        placeholder="Чтобы убедиться, что всё ввели верно."
        testID="confirmNewPasswordInput"
      />
      <FormMessage message={message} />
    </FormPage>
  );
};

export default ChangePasswordScreen;
