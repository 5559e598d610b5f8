import type {UserRecord} from 'App/api/records/user';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {PasswordInput} from 'App/components/ui/fields/PasswordInput';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {TextInput} from 'App/platform/TextInput';
import {selectUser, userActions} from 'App/store/user';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet} from 'react-native';

type FormProps = ScreenProps<'ChangePassword'> & {user: UserRecord};

const ChangePasswordForm = ({navigation, user}: FormProps) => {
  const dispatch = useAppDispatch();
  const {getField, message, submit, isSending} = useForm({
    initial: {oldPassword: '', newPassword: '', newPasswordConfirm: ''},
    send: (passwords, reply) =>
      dispatch(
        userActions.passwordChangeRequest({
          ...passwords,
          ...reply,
        }),
      ),
    onSuccess: navigation.goBack,
    failureAfterLeaving: {
      message: 'Не удалось изменить пароль',
      reopen: () => getInstance()?.push('ChangePassword'),
    },
  });

  const submitForm = useEffectEvent(submit);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Готово', onPress: () => submitForm()}]});
  }, [navigation]);

  return (
    <FormPage testID="changePasswordScreen">
      {/* Hidden field that tells password managers which account the password belongs to. */}
      <TextInput
        value={user.email || user.phone}
        textContentType="username"
        autoComplete="username"
        editable={false}
        style={styles.hidden}
      />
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
      {isSending && <Loader />}
    </FormPage>
  );
};

const ChangePasswordScreen = (props: ScreenProps<'ChangePassword'>) => {
  const user = useAppSelector(selectUser);
  return user ? <ChangePasswordForm {...props} user={user} /> : <RetryButton needLogin />;
};

export default ChangePasswordScreen;

const styles = StyleSheet.create({hidden: {display: 'none'}});
