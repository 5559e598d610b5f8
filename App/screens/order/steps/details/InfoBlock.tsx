import type {OrderRecord} from 'App/api/records/order';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {describeDates, describeDelivery} from 'App/helpers/order/orderDelivery';
import {isCompanyType} from 'App/helpers/user/personTypes';
import {isDeliveryChosen} from 'App/screens/order/steps/checkoutSteps';
import {selectedCity} from 'App/store/location';
import {deliveryTypesSelector, selectDeliveryTypeById} from 'App/store/order/deliveryChoices';
import {selectPaymentById} from 'App/store/order/paymentChoices';
import {selectOrder} from 'App/store/order/wholeOrder';
import type {RootState} from 'App/store/rootReducer';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

const selectDelivery = (state: RootState) => {
  const order = selectOrder(state);
  const service = order.jp_purchase_id
    ? deliveryTypesSelector(state)?.find(({isJP}) => isJP) && {isJP: true}
    : selectDeliveryTypeById(state);
  return describeDelivery(order, service, selectedCity(state).name);
};

const describeCompany = ({person_type, legalEntity}: OrderRecord) => {
  const {name, inn} = (isCompanyType(person_type) && legalEntity) || {};
  return [name, inn && `ИНН ${inn}`].filter(Boolean).join(', ');
};

const selectPaymentText = (state: RootState) => {
  const {id, name} = selectPaymentById(state) ?? {};
  const {card_data: card} = selectOrder(state);
  const isByCard = id === Constants.paymentTypes.instantCard;
  return [name, isByCard && card?.cardLabel].filter(Boolean).join(', ');
};

/** Summary of what the user has chosen so far. */
export const InfoBlock = () => {
  const styles = useStyles();
  const order = useAppSelector(selectOrder);
  const delivery = useAppSelector(selectDelivery);
  const payment = useAppSelector(selectPaymentText);
  const isChosen = isDeliveryChosen(order);
  const lines = [
    {title: 'Организация', text: describeCompany(order)},
    {title: 'Получатель', text: order.contact_name},
    {title: 'Доставка', text: isChosen ? delivery : 'Не выбрана'},
    {title: 'Дата', text: isChosen && describeDates(order).join('\n')},
    {title: 'Оплата', text: payment},
  ];
  return (
    <View style={styles.list} testID="orderInfoBlock">
      {lines.map(
        ({title, text}) =>
          !!text && (
            <View key={title}>
              <FText style={styles.title}>{title}</FText>
              <FText style={styles.text}>{text}</FText>
            </View>
          ),
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  list: {gap: 12},
  title: {...Fonts.type.base12, color: theme.textSecondary},
  text: {...Fonts.type.base16, color: theme.text},
}));
