import type {OrderPayment} from 'App/api/records/payment';
import {Price} from 'App/components/items/Price';
import {FText} from 'App/components/ui/text/FText';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {PaymentButton} from './PaymentButton';

type PaymentCheckProps = {
  item: OrderPayment;
  isPaid?: boolean;
  /** The user wants to pay with the Faster Payments System (SBP). */
  isSBP?: boolean;
  /** The bank has approved a credit for the user. */
  hasCredit?: boolean;
  onPay?: (item: OrderPayment, type: PaymentButtonType) => void;
  withSetupSberPaySDK?: boolean;
};

/** Invoice of an order, with the button that pays it. */
export const PaymentCheck = ({
  item,
  isPaid,
  isSBP,
  hasCredit,
  onPay,
  ...props
}: PaymentCheckProps) => {
  const styles = useStyles();
  const {name, sum, paymentButton} = item;
  const {type = 'default', text, isDisabled} = paymentButton ?? {};
  // A button with its own payment type, such as instalments, keeps this type even if the user wants
  // to pay with SBP.
  const buttonType = isSBP && type === 'default' ? 'sbp' : type;
  return (
    <View style={[styles.card, isPaid && styles.paid]} testID={`paymentCheck-${item.id}`}>
      <View style={styles.row}>
        {!!name && <FText style={styles.name}>Счёт {name}</FText>}
        <Price
          price={sum}
          currencySign="₽"
          style={styles.price}
          priceStyle={Fonts.type.extraBold16}
        />
      </View>
      {!isPaid && (
        <PaymentButton
          buttonType={buttonType}
          title={text}
          // Only the bank knows whether the user has a credit, so ignore the `isDisabled` of the
          // marketplace's server.
          isDisabled={type === 'sber_green' ? !hasCredit : !!isDisabled}
          onPress={() => onPay?.(item, buttonType)}
          {...props}
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 8,
    padding: 16,
    ...getCardStyle(theme),
  },
  paid: {
    paddingBottom: 4,
    boxShadow: 'none',
    backgroundColor: theme.backgroundSecondary,
  },
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between'},
  name: {...Fonts.type.base16, marginBottom: 12, color: theme.textMuted},
  price: {flexGrow: 1, alignItems: 'flex-end', marginBottom: 12},
}));
