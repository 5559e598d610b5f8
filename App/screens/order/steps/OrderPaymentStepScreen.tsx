import type {PaymentType} from 'App/api/records/payment';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useSavedCards} from 'App/components/payment/useSavedCards';
import {useSberSignIn} from 'App/components/payment/useSberSignIn';
import {Loader} from 'App/components/ui/loading/Loader';
import {TextFromTemplate} from 'App/components/ui/text/TextFromTemplate';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectOrderDraft} from 'App/store/order/draft';
import {selectPaymentById} from 'App/store/order/paymentChoices';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {BottomBar} from './BottomBar';
import {CheckoutPage} from './CheckoutPage';
import {PAYMENT_ERRORS, STEP_ROUTES} from './checkoutSteps';
import {PaymentTypes} from './PaymentTypes';
import {SavedCards} from './SavedCards';
import {useCheckoutStep} from './useCheckoutStep';
import {usePaymentTypes} from './usePaymentTypes';

const NO_PAYMENT_METHODS = {
  title: 'Для этой доставки нет способов оплаты',
  textButton: {
    title: 'Выбрать другую доставку',
    onPress: () => getInstance()?.popTo(STEP_ROUTES.delivery),
  },
};

const PaymentNotice = ({notice}: {notice: PaymentType['notice_link']}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return notice?.value ? (
    <View style={styles.hint}>
      <TextFromTemplate
        template={notice.value}
        data={notice}
        textStyle={styles.text}
        valueStyle={styles.link}
        onPressValue={() => dispatch(stuffActions.openUrl(notice.link?.url ?? ''))}
        testID="paymentNotice"
      />
    </View>
  ) : null;
};

const PaymentStep = () => {
  const {next, isSending} = useCheckoutStep('payment');
  const {offer, isLoading, hasFailed, load} = usePaymentTypes();
  // A notice of Sberbank without a link asks the user to sign in to the bank.
  const isSignInOffered = !!offer?.types.some(({sberbank}) => sberbank && !sberbank.link);
  const signIn = useSberSignIn(isSignInOffered, load);
  const savedCards = useSavedCards({isForOrder: true});
  const {errors} = useAppSelector(selectOrderDraft);
  const chosen = useAppSelector(selectPaymentById);
  const hasCards = useAppSelector(
    state => !!selectUser(state) && !!appManifestSelector(state)?.showSavedCards,
  );
  const [isChoiceMissing, setIsChoiceMissing] = useState(false);
  const isReady = !!chosen && !chosen.is_disabled;

  const getFailure = () => {
    if (!offer) {
      return hasFailed ? {onPress: load} : undefined;
    }
    return offer.types.length || isLoading ? undefined : {...NO_PAYMENT_METHODS, onPress: load};
  };
  const getMessage = () => {
    if (isChoiceMissing && !isReady) {
      return 'Выберите способ оплаты';
    }
    const rejectedField = ['error', ...PAYMENT_ERRORS].find(name => errors[name]);
    return rejectedField ? toMessage(errors[rejectedField]) : '';
  };
  const openNextStep = () => {
    setIsChoiceMissing(!isReady);
    if (isReady) {
      next();
    }
  };
  return (
    <CheckoutPage
      step="payment"
      title={Constants.nextStepText.details}
      onNext={openNextStep}
      isLoading={isSending}
      message={getMessage()}
      aboveButton={
        <>
          {hasCards && chosen?.id === Constants.paymentTypes.instantCard && (
            <SavedCards {...savedCards} />
          )}
          {!!chosen?.postPaymentId && <BottomBar postPaymentId={chosen.postPaymentId} />}
        </>
      }
      failure={getFailure()}
      testID="orderPaymentScreen"
    >
      {offer?.types.length ? (
        <PaymentTypes {...offer} disabled={isSending} onPressSignIn={signIn} />
      ) : (
        <Loader />
      )}
      <PaymentNotice notice={chosen?.notice_link} />
    </CheckoutPage>
  );
};

const useStyles = themed(theme => ({
  hint: {padding: 12, borderRadius: 8, backgroundColor: theme.backgroundSecondary},
  text: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.base14, color: theme.accent},
}));

const OrderPaymentStepScreen = () => (
  <ProtectedForm isForGuests>
    <PaymentStep />
  </ProtectedForm>
);

export default OrderPaymentStepScreen;
