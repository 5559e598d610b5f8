import type {SocialUser} from 'App/api/records/user';
import {type AgreementsHandle, NewAgreements} from 'App/components/agreements/NewAgreements';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {PhoneField} from 'App/components/forms/PhoneField';
import {useForm} from 'App/components/forms/useForm';
import {Input} from 'App/components/ui/fields/Input';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {getRawPhone} from 'App/helpers/user/phones';
import {getSocialName} from 'App/helpers/user/socialName';
import type {ScreenNavigation} from 'App/navigation/screen';
import {selectedCity} from 'App/store/location';
import {userActions} from 'App/store/user';
import {selectConsentError} from 'App/store/user/signUp';
import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';

/**
 * Id of the user at the provider. The form can't be sent without this id, because the new account
 * would have neither a password nor a provider to sign in with.
 */
const getSourceUid = ({id, uid, user_id, source_uid}: SocialUser) =>
  toText(id ?? uid ?? user_id ?? source_uid);

const NO_PROFILE = {
  profile:
    'Не удалось получить ваши данные. Войдите через сервис ещё раз или зарегистрируйтесь с паролем',
};

const useHeaderButton = (submit: () => void) => {
  const navigation = useNavigation() as unknown as ScreenNavigation;
  const send = useEffectEvent(submit);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Готово', onPress: () => send()}]});
  }, [navigation]);
};

/**
 * Sign-up form for users whom a provider has identified. The login screen underneath closes this
 * page after the sign-in.
 */
export const SignUp = ({clientId}: {clientId: keyof typeof AppConfig.authClients}) => {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(({user}) => user.socialUser) ?? {};
  const city = useAppSelector(selectedCity);
  const consents = useRef<AgreementsHandle>(null);
  const missingConsent = useAppSelector(selectConsentError);
  const [isConsentMissing, setIsConsentMissing] = useState(false);

  /** Also marks missing consents in red. */
  const hasAgreed = () => consents.current?.checkErrors() === false;
  const sourceUid = getSourceUid(profile);
  const {getField, change, message, submit, isSending} = useForm({
    initial: {
      phone: getRawPhone(toText(profile.phone)),
      email: toText(profile.email),
      agreements: {} as Record<string, boolean>,
    },
    validate: () => {
      if (!sourceUid) {
        return NO_PROFILE;
      }
      // Return an empty message, because the form already shows which consents are missing.
      return hasAgreed() ? undefined : {agreements: ''};
    },
    send: (values, reply) => {
      const user = {
        ...values,
        name: getSocialName(profile),
        cityId: city.id,
        sourceUid,
        oauthSourceId: AppConfig.authClients[clientId].oauthSourceId,
      };
      dispatch(userActions.signUpRequest({user, ...reply}));
    },
  });

  useHeaderButton(submit);

  // Choose the message in each render instead of storing it, because `missingConsent` changes once
  // the consents have loaded.
  const problem = message || (isConsentMissing ? missingConsent : '');

  return (
    <FormPage
      testID="socialSignUp"
      footer={problem ? <FormMessage message={problem} /> : undefined}
    >
      <PhoneField {...getField('phone')} label="Телефон" testID="phoneInput" />
      <Input
        {...getField('email')}
        label="Эл. почта"
        placeholder="anna@mail.ru"
        keyboardType="email-address"
        textContentType="emailAddress"
        testID="emailInput"
      />
      <NewAgreements
        ref={consents}
        screen="registration"
        onPress={checkedConsents => change('agreements', checkedConsents)}
        onMissing={setIsConsentMissing}
      />
      {isSending && <Loader />}
    </FormPage>
  );
};
