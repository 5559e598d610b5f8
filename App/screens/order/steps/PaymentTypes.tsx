import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {PaymentType} from 'App/api/records/payment';
import {PaymentTypeOption} from 'App/components/payment/PaymentTypeOption';
import {SplitWidget} from 'App/components/payment/splits/SplitWidget';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {orderDraftActions} from 'App/store/order/draft';
import {getPaymentTypeId} from 'App/store/order/paymentChoices';
import type {PaymentOffer} from 'App/store/order/paymentTypes';
import {selectOrderSum} from 'App/store/order/totals';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {PAYMENT_ERRORS} from './checkoutSteps';

type PaymentTypesProps = PaymentOffer & {
  disabled?: boolean;
  onPressSignIn?: () => void;
};

/** Groups payment methods by heading. Those without a known heading come first. */
const toGroups = ({types, groups = []}: PaymentOffer) =>
  [
    {title: '', types: types.filter(({group}) => !group || !groups.includes(group))},
    ...groups
      .filter(Boolean)
      .map(title => ({title, types: types.filter(({group}) => group === title)})),
  ].filter(group => group.types.length > 0);

export const PaymentTypes = ({disabled, onPressSignIn, ...offer}: PaymentTypesProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const chosen = useAppSelector(getPaymentTypeId);
  const sum = useAppSelector(selectOrderSum);

  const choose = ({id}: PaymentType) => {
    dispatch(orderDraftActions.orderClearErrors(PAYMENT_ERRORS));
    dispatch(orderDraftActions.updateOrderData({paymentTypeId: id, postPaymentId: null}));
    IvuAnalytics.checkoutClickElement('click', `block-payment-type-${id}`, 'payment_type');
  };

  return (
    <View style={styles.groups} accessibilityRole="radiogroup" testID="paymentTypes">
      {toGroups(offer).map(({title, types}) => (
        <View key={title} style={styles.group}>
          {!!title && (
            <FText style={styles.title} accessibilityRole="header">
              {title}
            </FText>
          )}
          {types.map(type => (
            <PaymentTypeOption
              key={type.id}
              paymentType={type}
              isSelected={type.id === chosen}
              onPress={choose}
              onPressSignIn={onPressSignIn}
              disabled={disabled}
            >
              {type.showWidget && sum !== undefined && (
                <SplitWidget paymentTypeId={type.id} sum={sum} />
              )}
            </PaymentTypeOption>
          ))}
        </View>
      ))}
    </View>
  );
};

const useStyles = themed(theme => ({
  groups: {gap: 24},
  group: {gap: 16},
  title: {...Fonts.type.bold16, color: theme.text},
}));
