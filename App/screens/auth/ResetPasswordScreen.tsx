import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {PasswordInput} from 'App/components/ui/fields/PasswordInput';
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';

const openRestore = () => {
  getInstance()?.navigate('TabProfile', {screen: 'Profile'});
  // `initial: false` puts the login page underneath, so that the back button leads there.
  getInstance()?.navigate('SignScreens', {screen: 'Restore', initial: false});
};

const ExpiredLink = () => (
  <ImageWithButton
    title="Срок действия ссылки истёк"
    description="Эта ссылка уже неактуальна, перейдите к восстановлению пароля и запросите ссылку повторно."
    descriptionDarkModeStyle={styles.darkText}
    buttonTitle="К восстановлению пароля"
    buttonType="primaryS"
    buttonStyle={styles.button}
    onPress={openRestore}
    testID="resetPasswordScreen"
  />
);

/** Form for a new password. If the server reports that the link has expired, shows that instead. */
const NewPasswordForm = ({link}: {link: string}) => {
  const dispatch = useAppDispatch();
  const {getField, errors, message, button} = useForm({
    initial: {password: '', passwordConfirm: ''},
    send: (passwords, reply) =>
      dispatch(userActions.setResetPasswordRequest({...passwords, link, ...reply})),
    onSuccess: () => {
      // Return the profile tab to its first page, then show the home page.
      const navigation = getInstance();
      navigation?.popTo('Main', {
        screen: 'TabProfile',
        params: {screen: 'Profile'},
      });
      navigation?.popTo('Main', {screen: 'TabCatalog'});
      dispatch(
        stuffActions.showToastMessage({
          toastType: Constants.toastType.success,
          text: 'Пароль изменен',
        }),
      );
    },
  });
  if (errors.token) {
    return <ExpiredLink />;
  }
  // An error concerns both passwords, even if the server reports it for only one. So show it at
  // both fields.
  const error = toMessage(errors.password ?? errors.passwordConfirm);
  return (
    <FormPage
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            type="primaryM"
            title="Изменить пароль"
            accessibilityLabel="Изменить пароль"
          />
        </>
      }
    >
      <PasswordInput
        {...getField('password')}
        isNew
        error={error}
        label="Новый пароль"
        placeholder="Новый пароль"
        testID="newPasswordInput"
      />
      <PasswordInput
        {...getField('passwordConfirm')}
        isNew
        error={error}
        label="Повторите пароль"
        placeholder="Повторите пароль"
        testID="confirmNewPasswordInput"
      />
    </FormPage>
  );
};

/**
 * Page that the password reset link in an email opens. Asks for a new password if the link is still
 * valid.
 */
const ResetPasswordScreen = ({navigation, route}: ScreenProps<'ResetPassword'>) => {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(state => !!selectUserID(state));
  const [state, setState] = useState<'checking' | 'valid' | 'expired'>('checking');
  /** Stored here, because `checkLink` removes the link from the route. */
  const [link] = useState(() => toText(route.params.referer ?? route.params.params?.referer));

  const checkLink = useEffectEvent(() => {
    if (isSignedIn) {
      navigation.goBack();
      return;
    }
    // The link is as sensitive as a password, so remove it from the browser's URL.
    navigation.setParams({referer: undefined, params: undefined});
    // Send an empty password to check the link. An error of `token` means that the link has
    // expired.
    dispatch(
      userActions.setResetPasswordRequest({
        password: '',
        passwordConfirm: '',
        link,
        isFirstRequest: true,
        onSuccess: () => setState('valid'),
        onFailure: errors => setState(errors.token ? 'expired' : 'valid'),
      }),
    );
  });
  useEffect(() => checkLink(), []);

  if (state === 'checking') {
    return <Loader style={ApplicationStyles.flex} />;
  }
  return state === 'expired' ? <ExpiredLink /> : <NewPasswordForm link={link} />;
};

export default ResetPasswordScreen;

const styles = StyleSheet.create({
  button: {width: 256, marginTop: 24},
  darkText: {color: Colors.darkSecondary},
});
