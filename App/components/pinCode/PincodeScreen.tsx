import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import type {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useEffect, useEffectEvent} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {isWholeCode, PinCodeInput} from './PinCodeInput';

type Form = ReturnType<typeof useForm<{code: string}>>;
type CodeForm = Pick<Form, 'getField' | 'message' | 'isSending'> & {
  button: Form['button'] & {title?: string};
};

type PincodeScreenProps = PropsWithChildren<{
  title?: string;
  /** Says where the code is sent, or why none can be sent. */
  explanation: string;
  /** Form with the field `code`. Undefined if no code can be sent. */
  form?: CodeForm;
  /** Links below the explanation, for example to confirm with a call or to change the phone. */
  links?: LinkProps[];
  /** Code from a push notification. It is filled in and submitted automatically. */
  codeFromPush?: string | null;
  /** Time when the last code was sent. A new code removes a rejected one from the field. */
  sentAt?: number;
}>;

type CodeField = ReturnType<CodeForm['getField']>;

const useCodeFromPush = (field?: CodeField, codeFromPush?: string | null) => {
  const fillIn = useEffectEvent((code: string) => {
    field?.onChange(code);
    field?.onSubmit();
  });
  useEffect(() => {
    if (codeFromPush) {
      fillIn(codeFromPush);
    }
  }, [codeFromPush]);
};

const useRejectedCodeRemoval = (field?: CodeField, sentAt?: number) => {
  const removeRejectedCode = useEffectEvent(() => {
    if (field?.error) {
      field.onChange('');
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when another code is sent
  useEffect(() => removeRejectedCode(), [sentAt]);
};

export const PincodeScreen = ({form, links = [], ...props}: PincodeScreenProps) => {
  const styles = useStyles();
  const field = form?.getField('code');
  useCodeFromPush(field, props.codeFromPush);
  useRejectedCodeRemoval(field, props.sentAt);

  return (
    <FormPage
      testID="pinCodeScreen"
      footer={
        form &&
        field && (
          <>
            <FormMessage message={form.message} />
            <Button
              title="Подтвердить"
              {...form.button}
              type="primaryM"
              disabled={form.button.disabled || !isWholeCode(field.value)}
              testID="pinButton"
            />
          </>
        )
      }
    >
      <View style={styles.texts}>
        {!!props.title && (
          <FText style={styles.title} accessibilityRole="header">
            {props.title}
          </FText>
        )}
        <FText style={styles.text}>{props.explanation}</FText>
        {links.map(link => (
          <Link key={link.title} {...link} />
        ))}
      </View>
      {form && field && (
        <PinCodeInput
          {...field}
          // Some error messages contain HTML line breaks.
          error={field.error.replace(/<br\s*\/?>/g, '\n')}
          isBusy={form.isSending}
          sentAt={props.sentAt}
        />
      )}
      {props.children}
    </FormPage>
  );
};

/** Milliseconds until the user can request another code. */
export const CODE_RESEND_DELAY = Constants.pinCodeTimer * TimeDelay.delay1000;

type PinCodeNoticeProps = {
  /** Seconds until the user can request another code. */
  secondsLeft: number;
  isRequestingCode?: boolean;
  /** Error message if the request for another code has failed. */
  failure?: string;
  title?: string;
  onPress: () => void;
};

/** Link to request another code. Shows a countdown until this is possible. */
export const PinCodeNotice = ({
  secondsLeft,
  isRequestingCode,
  failure = '',
  title = 'Отправить ещё раз',
  onPress,
}: PinCodeNoticeProps) => {
  const styles = useStyles();
  if (isRequestingCode) {
    return <Loader size={20} />;
  }
  return secondsLeft > 0 ? (
    <FText style={styles.wait} testID="pinTimer">
      {`Новый код через 0:${String(secondsLeft).padStart(2, '0')}`}
    </FText>
  ) : (
    <LinkLine text={failure || 'Код не пришёл?'} title={title} onPress={onPress} />
  );
};

type LinkProps = {title: string; onPress: () => void};

export const LinkLine = ({text, ...link}: LinkProps & {text: string}) => {
  const styles = useStyles();
  return (
    <View style={styles.line}>
      <FText style={styles.text}>{text}</FText>
      <Link {...link} />
    </View>
  );
};

const Link = ({title, onPress}: LinkProps) => {
  const styles = useStyles();
  return (
    <TouchableOpacity onPress={onPress} hitSlop={12} accessibilityRole="button">
      <FText style={styles.link}>{title}</FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  texts: {alignItems: 'center', gap: 16, paddingTop: 16},
  title: {...Fonts.type.bold24, textAlign: 'center', color: theme.text},
  text: {...Fonts.type.base14, textAlign: 'center', color: theme.text},
  link: {...Fonts.type.bold14, color: theme.accent},
  wait: {...Fonts.type.base14, textAlign: 'center', color: theme.textSecondary},
  line: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4},
}));
