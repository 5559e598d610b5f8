import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {SignUpForm} from 'App/api/records/user';
import {type AgreementsHandle, NewAgreements} from 'App/components/agreements/NewAgreements';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {PhoneField} from 'App/components/forms/PhoneField';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {PasswordInput} from 'App/components/ui/fields/PasswordInput';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {FieldErrors} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {selectedCity} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {selectConsentError} from 'App/store/user/signUp';
import {type RefObject, useRef, useState} from 'react';
import type {ScrollView} from 'react-native';
import {useCloseOnSignIn} from './useCloseOnSignIn';

const openCities = () => getInstance()?.navigate('CityList', {changedIn: 'profile_changing'});

type SignUpFormSettings = {
  consents: RefObject<AgreementsHandle | null>;
  scroll: RefObject<ScrollView | null>;
  /** Called when the form is sent with all required consents. */
  onSend: () => void;
};

/** Form for a new account. Adds the user's city to the typed values. */
const useSignUpForm = ({consents, scroll, onSend}: SignUpFormSettings) => {
  const dispatch = useAppDispatch();
  const {id, name, region} = useAppSelector(selectedCity);
  const cityFields = {cityId: id, city: region ? `${name} (${region})` : name};

  /**
   * Lets the server check the fields, without creating an account. Then scrolls to the consents if
   * it has found no error.
   */
  const checkOnly = (user: SignUpForm, reply: FormCallbacks<void>) => {
    const showErrors = (found: FieldErrors = {}) => {
      reply.onFailure?.(found);
      if (Object.keys(found).length === 0) {
        // The consents are at the end of the form.
        scroll.current?.scrollToEnd();
      }
    };
    const onSuccess = () => showErrors();
    dispatch(userActions.validateSignUpFormRequest({user, onSuccess, onFailure: showErrors}));
  };

  return useForm({
    initial: {
      name: '',
      phone: '',
      email: '',
      password: '',
      agreements: {} as Record<string, boolean>,
    },
    check: ({agreements: _given, ...values}, reply) =>
      dispatch(userActions.validateSignUpFormRequest({user: {...values, ...cityFields}, ...reply})),
    send: (values, reply) => {
      const user = {...values, ...cityFields};
      const hasAllConsents = consents.current?.checkErrors() === false;
      if (hasAllConsents) {
        onSend();
        dispatch(userActions.signUpValidatedRequest({user, ...reply}));
      } else {
        // A required consent is missing, or the consents aren't loaded. Check the fields as well,
        // so that all errors appear at once.
        checkOnly(user, reply);
      }
    },
  });
};

type SignUpFieldsProps = Pick<ScreenProps<'SignUp'>, 'route'> &
  Pick<ReturnType<typeof useSignUpForm>, 'getField'>;

/** Fields for the user's data. Reports each field to the analytics when the user focuses it. */
const SignUpFields = ({route, getField}: SignUpFieldsProps) => {
  const city = useAppSelector(selectedCity);
  const report = (field: string) => IvuAnalytics.registration(field, route);
  const reportIfFromUser = (field: string) => (_error: string, isFromUser: boolean) => {
    if (isFromUser) {
      report(field);
    }
  };
  const openCitySelection = () => {
    report('settlement');
    openCities();
  };
  return (
    <>
      <Input
        {...getField('name')}
        label="Ваше имя"
        placeholder="Анна Соколова"
        textContentType="name"
        onFocus={reportIfFromUser('user_name')}
        testID="signUpName"
      />
      <TouchableInputLike
        value={city.name}
        onPress={openCitySelection}
        label="Укажите город"
        hint="Город определён автоматически. Всё верно?"
        testID="selectedCityInput"
      />
      <PhoneField
        {...getField('phone')}
        label="Номер телефона"
        onFocus={isFromUser => isFromUser && report('phone')}
        testID="signupPhone"
      />
      <Input
        {...getField('email')}
        label="Адрес электронной почты"
        placeholder="anna@mail.ru"
        keyboardType="email-address"
        textContentType="emailAddress"
        onFocus={reportIfFromUser('email')}
        testID="signupEmail"
      />
      <PasswordInput
        {...getField('password')}
        isNew
        label="Пароль"
        placeholder="Ваш пароль"
        hint="Пароль не должен быть короче шести символов"
        onFocus={reportIfFromUser('password')}
        testID="signupPassword"
      />
    </>
  );
};

const SignUpScreen = ({navigation, route}: ScreenProps<'SignUp'>) => {
  const dispatch = useAppDispatch();
  const consents = useRef<AgreementsHandle>(null);
  const scroll = useRef<ScrollView>(null);

  const missingConsent = useAppSelector(selectConsentError);
  const [isConsentMissing, setIsConsentMissing] = useState(false);
  const [hasSentForm, setHasSentForm] = useState(false);

  const welcome = () => {
    getInstance()?.popTo('Main', {
      screen: 'TabProfile',
      params: {screen: 'Profile'},
    });
    dispatch(stuffActions.showSwipeModal('Welcome'));
  };
  // Welcome the user only if they have sent this form. Otherwise, they have signed in another
  // way.
  useCloseOnSignIn(navigation, route.params, hasSentForm ? welcome : undefined);

  const {getField, change, message, button} = useSignUpForm({
    consents,
    scroll,
    onSend: () => setHasSentForm(true),
  });

  return (
    <FormPage
      scroll={scroll}
      testID="signUpScrollView"
      footer={
        <>
          {/* Use the current `missingConsent` instead of storing it in the state, because its
              text changes once the consents are loaded. */}
          <FormMessage message={message || (isConsentMissing ? missingConsent : '')} />
          <Button
            {...button}
            type="primaryM"
            title="Зарегистрироваться"
            testID={`submitButton-${button.disabled || button.isLoading}`}
          />
        </>
      }
    >
      <SignUpFields route={route} getField={getField} />
      <NewAgreements
        ref={consents}
        screen="registration"
        onPress={given => change('agreements', given)}
        onMissing={setIsConsentMissing}
      />
    </FormPage>
  );
};

export default SignUpScreen;
