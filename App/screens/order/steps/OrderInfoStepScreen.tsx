import type {LegalEntity as LegalEntityRecord, OrderRecord} from 'App/api/records/order';
import {PhoneField} from 'App/components/forms/PhoneField';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useDraft} from 'App/components/forms/useDraft';
import {useSavedCards} from 'App/components/payment/useSavedCards';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Input} from 'App/components/ui/fields/Input';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {isCompanyType} from 'App/helpers/user/personTypes';
import type {DraftPatch} from 'App/store/draft';
import {selectIsAbroad} from 'App/store/location';
import {selectDeliveryTypeById} from 'App/store/order/deliveryChoices';
import {orderDraftActions} from 'App/store/order/draft';
import {selectOrder, selectOrderForm} from 'App/store/order/wholeOrder';
import {CheckoutPage} from './CheckoutPage';
import {isForOrganizer, isPaidElsewhere} from './checkoutSteps';
import {LegalEntity} from './LegalEntity';
import {NotifyBeforeBlock} from './NotifyBeforeBlock';
import {PersonTypeBlock} from './PersonTypeBlock';
import {useCheckoutStep} from './useCheckoutStep';
import {usePaymentTypes} from './usePaymentTypes';

const {personTypes, deliveryCodes, nextStepText, noErrorsForInfoScreen} = Constants;
const {privatePerson, legalEntity, business, selfEmployed} = personTypes;

const CONTACT = ['contact_name', 'contact_phone', 'contact_email'] as const;
const COMPANY = ['legalEntity.legal_address', 'legalEntity.inn', 'legalEntity.ogrn'] as const;

const NO_COMPANY = {name: '', inn: '', ogrn: '', legal_address: ''};

type FormFields = Pick<ReturnType<typeof useDraft<OrderRecord>>, 'getField' | 'errors'>;

/** Removes extra spaces from the email and from the name, which is printed on the parcel. */
const tidy = ({contact_name, contact_email, ...patch}: DraftPatch<OrderRecord>) => ({
  ...patch,
  ...(typeof contact_name === 'string' && {
    contact_name: contact_name.trimStart().replace(/\s+/g, ' '),
  }),
  ...(contact_email !== undefined && {contact_email: contact_email?.trim()}),
});

const hasCompany = ({legalEntity: company = {}}: OrderRecord) =>
  !!(company.name || company.inn || company.taxation_system);

/** The tab for companies is also for sole traders. */
const getPersonType = (tab: 'person' | 'company', company?: LegalEntityRecord) => {
  if (tab === 'person') {
    return privatePerson.id;
  }
  // Select the type of the company that the user has entered.
  return company?.type === business.type ? business.id : legalEntity.id;
};

const useChangeOrder = () => {
  const dispatch = useAppDispatch();
  const isInternational = useAppSelector(state => !!selectOrder(state).international_form);
  return (patch: DraftPatch<OrderRecord>) => {
    const {contact_name, ...rest} = tidy(patch);
    if (contact_name === undefined) {
      dispatch(orderDraftActions.updateOrderData(rest));
      return;
    }
    // For international mail, the name is typed in Latin letters. Store it separately, so that the
    // Russian name is kept.
    const name = isInternational ? {latin_name: contact_name} : {contact_name};
    dispatch(orderDraftActions.updateOrderData({...rest, ...name}));
  };
};

const ContactFields = ({getField, errors}: FormFields) => {
  const service = useAppSelector(selectDeliveryTypeById);
  const isLatin = service?.code === deliveryCodes.internationalRussianPost;
  const phone = getField('contact_phone');
  const email = getField('contact_email');
  return (
    <>
      <Input
        {...getField('contact_name')}
        // Remove an extra space as soon as it is typed. Removing it with the next letter would
        // disturb the keyboard, which is already composing a word by then.
        useValueFromProps
        label="ФИО"
        placeholder="Соколова Анна Игоревна"
        hint={isLatin ? 'Используйте только латинские буквы' : undefined}
        textContentType="name"
        testID="userNameInput"
      />
      {/* The server may report errors of the phone and the email under other field names. */}
      <PhoneField
        {...phone}
        error={phone.error || toMessage(errors.phone)}
        label="Телефон"
        testID="userPhoneInput"
      />
      <Input
        {...email}
        error={email.error || toMessage(errors.email)}
        label="E-mail"
        placeholder="anna@mail.ru"
        keyboardType="email-address"
        textContentType="emailAddress"
        testID="userEmailInput"
      />
    </>
  );
};

/**
 * Lets the user enter the recipient, and the company if the order is made out to one. Switching
 * between person and company removes the promo code, because the server has checked the code for
 * the previous type of buyer.
 */
const InfoStep = () => {
  const dispatch = useAppDispatch();
  const step = useCheckoutStep('info');
  // Preload the data for the payment step.
  usePaymentTypes();
  useSavedCards({isForOrder: true});

  const service = useAppSelector(selectDeliveryTypeById);
  const isAbroad = useAppSelector(selectIsAbroad);
  const isLegalTabHidden = useAppSelector(({cart}) => !!cart.info.isLegalTabHidden);
  const order = useAppSelector(selectOrder);
  const {person_type} = order;
  const change = useChangeOrder();
  const isCompany = isCompanyType(person_type);
  const {getField, errors, message, button} = useDraft({
    ...step,
    select: selectOrderForm,
    names: isCompany ? [...COMPANY, ...CONTACT] : CONTACT,
    required: ['contact_name', 'contact_phone'],
    omitFromMessage: ['phone', 'email', ...noErrorsForInfoScreen],
    change,
  });

  const choosePersonType = (chosen: number) => {
    change({
      person_type: chosen,
      // Add an empty company. Without it, the server wouldn't report which company fields are
      // missing.
      ...(isCompanyType(chosen) && !order.legalEntity && {legalEntity: NO_COMPANY}),
    });
  };

  return (
    <CheckoutPage
      step="info"
      title={isPaidElsewhere(order) ? nextStepText.details : nextStepText.payment}
      onNext={button.onPress}
      isLoading={step.isSending}
      message={message}
      missing={isCompany && !hasCompany(order) ? 'Укажите организацию' : undefined}
      testID="orderInfoScreen"
    >
      {!isForOrganizer(order) && !isLegalTabHidden && (
        <PersonTypeBlock
          personType={person_type}
          onPress={tab => {
            if (order.promo_code) {
              dispatch(orderDraftActions.deletePromoCode());
            }
            choosePersonType(getPersonType(tab, order.legalEntity));
          }}
        />
      )}
      {isCompany ? (
        <LegalEntity
          company={order.legalEntity}
          isRussia={!isAbroad}
          getField={getField}
          errors={errors}
        />
      ) : (
        <BooleanRow
          title={selfEmployed.name}
          isChecked={person_type === selfEmployed.id}
          onCheckedChange={isOn => choosePersonType(isOn ? selfEmployed.id : privatePerson.id)}
        />
      )}
      <ContactFields getField={getField} errors={errors} />
      {!!service?.notify_before?.items?.length && (
        <NotifyBeforeBlock notifyBefore={service.notify_before} />
      )}
    </CheckoutPage>
  );
};

const OrderInfoStepScreen = () => (
  <ProtectedForm isForGuests>
    <InfoStep />
  </ProtectedForm>
);

export default OrderInfoStepScreen;
