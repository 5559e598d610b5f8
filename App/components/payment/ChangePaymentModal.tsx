import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {PaymentType, PaymentTypeGroup} from 'App/api/records/payment';
import {FormMessage} from 'App/components/forms/FormMessage';
import {getFormMessage} from 'App/components/forms/useFields';
import {useSubmit} from 'App/components/forms/useSubmit';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Loader} from 'App/components/ui/loading/Loader';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getOrderButtonTypeByPaymentId} from 'App/helpers/order/orders';
import {isPaidLater} from 'App/helpers/order/paidLater';
import {flattenErrors} from 'App/helpers/server/errors';
import {formatRoubles} from 'App/helpers/text/numbers';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {readQuery} from 'App/store/query';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {View} from 'react-native';
import {PaymentButton} from './PaymentButton';
import {PaymentTypeOption} from './PaymentTypeOption';
import {payOrder} from './payOrder';

/**
 * Returns the name of the payment method that the order had when the sheet opened, and reports it
 * to analytics. The name is empty while the payment methods load.
 */
const useInitialName = (currentType?: PaymentType) => {
  const [initialName, setInitialName] = useState<string>();
  if (currentType && initialName === undefined) {
    setInitialName(currentType.name ?? '');
  }
  useEffect(() => {
    if (initialName) {
      IvuAnalytics.changePaymentMethodClick(initialName);
    }
  }, [initialName]);
  return initialName ?? '';
};

const useOrderPaymentTypes = (orderId: number) => {
  const dispatch = useAppDispatch();
  const {data, hasFailed} = readQuery(
    useAppSelector(({order}) => order.orderPaymentTypes[orderId]),
    String(orderId),
  );
  const load = () => dispatch(paymentInvoiceActions.getOrderPaymentTypesRequest(orderId));
  // biome-ignore lint/correctness/useExhaustiveDependencies: load once each time the sheet opens
  useEffect(() => void load(), []);
  return {data, hasFailed, load};
};

const useChangePaymentType = (orderId: number, onSuccess?: () => void) => {
  const dispatch = useAppDispatch();
  const {send, isSending} = useSubmit({failureAfterLeaving: {message: 'Способ оплаты не изменён'}});
  const [newType, setNewType] = useState<PaymentType>();
  const [message, setMessage] = useState('');
  const changeType = (type: PaymentType) => {
    setNewType(type);
    setMessage('');
    send(
      reply =>
        dispatch(
          paymentInvoiceActions.changePaymentTypeRequest({
            orderId,
            paymentTypeId: type.id,
            ...reply,
          }),
        ),
      {
        onSuccess,
        onFailure: errors => setMessage(getFormMessage(flattenErrors(errors), [])),
      },
    );
  };
  return {changeType, newType, isSending, message};
};

type PaymentGroupProps = {
  group: PaymentTypeGroup;
  checkedType?: PaymentType;
  isDisabled: boolean;
  onPress: (type: PaymentType) => void;
};

const PaymentGroup = ({group, checkedType, isDisabled, onPress}: PaymentGroupProps) => {
  const {title, items} = group;
  const styles = useStyles();
  return (
    <View style={styles.group} accessibilityRole="radiogroup">
      {!!title && (
        <FText style={styles.title} accessibilityRole="header">
          {title}
        </FText>
      )}
      {items.map(type => (
        <PaymentTypeOption
          key={type.id}
          paymentType={type}
          isSelected={type.id === checkedType?.id}
          onPress={onPress}
          disabled={isDisabled}
        />
      ))}
    </View>
  );
};

/** Lets the user change the payment method of a placed order. Each choice is saved at once. */
export const ChangePaymentModal = ({orderId, total, withButton}: SheetParams['ChangePayment']) => {
  const store = useAppStore();
  const {dispatch} = store;
  const styles = useStyles();
  const close = () => dispatch(stuffActions.hideSwipeModal());
  const {data, hasFailed, load} = useOrderPaymentTypes(orderId);
  const {changeType, newType, isSending, message} = useChangePaymentType(
    orderId,
    // Keep the sheet open if it has a pay button, so that the user can press this button.
    withButton ? undefined : close,
  );

  const groups = data?.filter(({items}) => items.length > 0) ?? [];
  const currentType = groups.flatMap(({items}) => items).find(type => type.selected);
  // Show a new choice as selected while it is being saved.
  const checkedType = isSending ? newType : currentType;
  const initialName = useInitialName(currentType);

  const isCurrentPaidLater = isPaidLater(currentType?.id);
  const pay = () => {
    IvuAnalytics.changePaymentMethodClose(initialName, currentType?.name ?? '');
    close();
    if (!isCurrentPaidLater) {
      payOrder({orderId}, store);
    }
  };
  const choose = (type: PaymentType) => {
    IvuAnalytics.checkoutClickElement('click', `block-payment-type-${type.id}`, 'payment_type');
    if (!withButton) {
      IvuAnalytics.changePaymentMethodClose(initialName, type.name ?? '');
    }
    changeType(type);
  };

  if (!data) {
    return hasFailed ? (
      <View style={styles.groups}>
        <RetryLine text="Не удалось узнать, как ещё можно оплатить заказ." onPress={load} />
      </View>
    ) : (
      <Loader style={styles.loader} />
    );
  }
  return (
    <View style={styles.sheet}>
      <SheetScrollView contentContainerStyle={styles.groups}>
        <FText style={styles.order}>
          {`Заказ № ${orderId}${total ? `, к оплате ${formatRoubles(total)}` : ''}`}
        </FText>
        {!groups.length && (
          <FText style={styles.none}>Сейчас способ оплаты этого заказа изменить нельзя.</FText>
        )}
        {groups.map(group => (
          <PaymentGroup
            key={group.title ?? ''}
            group={group}
            checkedType={checkedType}
            isDisabled={isSending}
            onPress={choose}
          />
        ))}
      </SheetScrollView>
      <View style={styles.message}>
        <FormMessage message={message} />
      </View>
      {withButton && currentType && (
        <BottomBar>
          <PaymentButton
            buttonType={getOrderButtonTypeByPaymentId(currentType.id)}
            title={isCurrentPaidLater ? 'Готово' : undefined}
            onPress={pay}
            isLoading={isSending}
            withSetupSberPaySDK
          />
        </BottomBar>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  sheet: {flexShrink: 1},
  loader: {height: 320},
  groups: {gap: 16, paddingHorizontal: 16, paddingBottom: 32},
  group: {gap: 8},
  /** The error message is outside the scrolling list, so that it is always visible. */
  message: {paddingHorizontal: 16},
  title: {...Fonts.type.bold14, color: theme.textSecondary},
  order: {...Fonts.type.base14, color: theme.textSecondary},
  none: {...Fonts.type.base14, color: theme.textSecondary},
}));
