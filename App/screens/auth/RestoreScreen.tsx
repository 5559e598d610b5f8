import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useCountdown} from 'App/helpers/hooks/useCountdown';
import {toMessage} from 'App/helpers/server/errors';
import {pluralize} from 'App/helpers/text/plurals';
import {formatWholePhone} from 'App/helpers/user/phoneInput';
import type {ScreenProps} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import type {ResetChannel} from 'App/store/user/passwords';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity} from 'react-native';

const REPEAT_AFTER = 60;
const REPEAT = 'Отправить сообщение ещё раз';

const getConfirmation = (channel: ResetChannel, entity: string) =>
  channel === 'email'
    ? `Мы отправили письмо с инструкцией на ${entity}. Следуйте указаниям, чтобы восстановить доступ к аккаунту.`
    : `Мы отправили вам сообщение с логином и паролем на номер ${formatWholePhone(entity)}. Теперь вы можете войти в аккаунт.`;

type RepeatButtonProps = {
  secondsLeft: number;
  isSending: boolean;
  onPress: () => void;
};

/** Sends the message again. Until this is allowed, shows the remaining seconds instead. */
const RepeatButton = ({secondsLeft, isSending, onPress}: RepeatButtonProps) => {
  const styles = useStyles();
  if (secondsLeft > 0) {
    return (
      <FText style={styles.wait} testID="repeatRestore">
        Попытку можно повторить через {secondsLeft}{' '}
        {pluralize(secondsLeft, 'секунду', 'секунды', 'секунд')}
      </FText>
    );
  }
  return (
    <TouchableOpacity
      onPress={onPress}
      disabled={isSending}
      accessibilityRole="button"
      accessibilityLabel={REPEAT}
      testID="repeatSend"
    >
      <FText style={styles.repeat}>{REPEAT}</FText>
    </TouchableOpacity>
  );
};

/**
 * Sends a user who has forgotten their password a reset link by email, or new login details by SMS.
 */
const RestoreScreen = ({navigation}: ScreenProps<'Restore'>) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const countdown = useCountdown(REPEAT_AFTER);
  const [confirmation, setConfirmation] = useState<string>();
  const {getField, values, errors, message, button, isSending, submit} = useForm<
    {entity: string},
    ResetChannel
  >({
    initial: {entity: ''},
    required: ['entity'],
    send: ({entity}, reply) =>
      dispatch(userActions.passwordResetRequest({entity: entity.trim(), ...reply})),
    onSuccess: channel => {
      setConfirmation(getConfirmation(channel, values.entity.trim()));
      countdown.start();
    },
  });

  // First, let the user enter their email or phone number.
  if (!confirmation) {
    return (
      <FormPage
        testID="screenRestore"
        footer={
          <>
            <FormMessage message={message} />
            <Button
              {...button}
              type="primaryM"
              title="Отправить"
              testID={`restoreButton-${!button.disabled}`}
            />
          </>
        }
      >
        <FText style={styles.text}>
          Пожалуйста, введите ваш email или номер телефона, на&nbsp;который мы&nbsp;отправим
          информацию для восстановления пароля.
        </FText>
        <Input
          {...getField('entity')}
          label="Email или телефон"
          placeholder="anna@mail.ru"
          keyboardType="email-address"
          textContentType="username"
          testID="restoreInput"
        />
      </FormPage>
    );
  }

  // The message was sent. After the countdown, the user can request it again.
  return (
    <FormPage
      testID="screenRestore"
      footer={
        <Button
          type="primaryM"
          title="Вернуться к форме входа"
          onPress={navigation.goBack}
          testID="restoreButton-true"
        />
      }
    >
      <FText style={styles.text} accessibilityRole="alert">
        {confirmation}
      </FText>
      <FormMessage message={toMessage(errors.entity) || message} />
      <RepeatButton secondsLeft={countdown.left} isSending={isSending} onPress={submit} />
    </FormPage>
  );
};

export default RestoreScreen;

const useStyles = themed(theme => ({
  text: {...Fonts.type.base16, color: theme.text},
  wait: {...Fonts.type.base14, color: theme.textMuted},
  repeat: {...Fonts.type.bold14, color: theme.accent},
}));
