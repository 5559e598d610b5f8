import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {PhoneField} from 'App/components/forms/PhoneField';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {isPhoneComplete} from 'App/helpers/user/phones';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type ChangePhoneProps = {
  phone: string;
  /** Explains what the number is used for. */
  text: string;
  buttonTitle: string;
  /** Sends the number to the server, if the server has to accept it before `onSave`. */
  send?: (phone: string, reply: FormCallbacks<void>) => void;
  onSave: (phone: string) => void;
};

/** Form to change the phone number that receives the confirmation codes. */
export const ChangePhone = ({phone, text, buttonTitle, send, onSave}: ChangePhoneProps) => {
  const styles = useStyles();
  const {getField, message, button} = useForm<{phone: string}, string>({
    initial: {phone},
    required: ['phone'],
    validate: values =>
      isPhoneComplete(values.phone) ? undefined : {phone: 'Проверьте правильность ввода номера'},
    send: (values, reply) => {
      const succeed = () => reply.onSuccess?.(values.phone);
      if (send) {
        send(values.phone, {...reply, onSuccess: succeed});
      } else {
        // The number needs no confirmation by the server.
        succeed();
      }
    },
    onSuccess: onSave,
  });
  return (
    <FormPage
      testID="changePhoneScreen"
      footer={
        <>
          <FormMessage message={message} />
          <Button {...button} type="primaryM" title={buttonTitle} testID="savePhoneButton" />
        </>
      }
    >
      <FText style={styles.text}>{text}</FText>
      <PhoneField {...getField('phone')} label="Телефон" testID="verificationPhone" />
    </FormPage>
  );
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.base14, textAlign: 'center', color: theme.text},
}));
