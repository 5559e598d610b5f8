import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {InfoCircle} from 'App/components/icons';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {personalDataActions} from 'App/store/personalData';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

const DeleteAccountForm = ({navigation}: ScreenProps<'ReasonDeleteAccount'>) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  /** True after the account was deleted, while the user is being signed out. */
  const isSigningOut = useAppSelector(({user}) => user.fetchingLogout);
  const {getField, message, button} = useForm({
    initial: {comment: ''},
    send: ({comment}, reply) =>
      dispatch(personalDataActions.removeUserRequest({comment, ...reply})),
    failureAfterLeaving: {message: 'Профиль не удалён'},
  });
  const isBusy = button.isLoading || isSigningOut;
  return (
    <FormPage
      testID="deleteAccountScreen"
      footer={
        <>
          <FormMessage message={message} />
          <View style={styles.buttons}>
            <Button
              type="secondaryM"
              title="Отмена"
              disabled={isBusy}
              onPress={navigation.goBack}
              style={ApplicationStyles.flex}
              testID="cancelButton"
            />
            <Button
              {...button}
              type="primaryM"
              title="Удалить"
              isLoading={isBusy}
              style={ApplicationStyles.flex}
              testID="deleteButton"
            />
          </View>
        </>
      }
    >
      <Notice
        text="Восстановление профиля невозможно"
        svg={<InfoCircle isSmall color={theme.text} />}
        withoutTouchableSvg
      />
      <FText style={styles.text}>История заказов, избранное и товары из корзины пропадут</FText>
      <FText style={styles.text}>
        Активные заказы, которые не были переданы в службу доставки, отменятся
      </FText>
      <Input
        {...getField('comment')}
        label="Причина удаления"
        hint="Пожалуйста, расскажите, почему вы решили удалить профиль"
        multiline
        maxLength={500}
        returnKeyType="default"
        testID="deleteReason"
      />
    </FormPage>
  );
};

const ReasonDeleteAccountScreen = (props: ScreenProps<'ReasonDeleteAccount'>) => (
  <ProtectedForm>
    <DeleteAccountForm {...props} />
  </ProtectedForm>
);

export default ReasonDeleteAccountScreen;

const useStyles = themed(theme => ({
  text: {...Fonts.type.base16, color: theme.isDarkMode ? Colors.white : undefined},
  buttons: {flexDirection: 'row', gap: 16},
}));
