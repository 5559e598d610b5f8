import type {ActiveOrder} from 'App/api/records/order';
import {FormMessage} from 'App/components/forms/FormMessage';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {darken, getStatusColor, lighten} from 'App/helpers/colors/colors';
import {formatDate, getDataWithoutDots, parseDate} from 'App/helpers/dates/dates';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension, pluralize} from 'App/helpers/text/plurals';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {OrderCardPhotoRow} from './OrderCardPhotoRow';

type OrderItemProps = {
  item: ActiveOrder;
  buttonTitle: string;
  onPressButton: (orderId: number) => void;
  currencySign?: string;
  isLoading?: boolean;
  disabled?: boolean;
  /** Error message after a press on the button. */
  message?: string;
};

const getContent = (item: ActiveOrder, currencySign: string) => {
  const {item_count, unit_count, total_cost} = item;
  const units = unit_count
    ? ` (${unit_count} ${pluralize(unit_count, 'единица', 'единицы', 'единиц')})`
    : '';
  return `${getItemsProfileDeclension(item_count)}${units} на ${setDecimalPoint(total_cost)}${currencySign}`;
};

/** Card of a placed order. */
export const OrderItem = ({item, currencySign = '', message = '', ...props}: OrderItemProps) => {
  const {id, status, created_at} = item;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const created = parseDate(created_at);
  const statusColor = getStatusColor(status?.color);
  return (
    <View style={styles.card} testID={`activeOrder-${id}`}>
      <View style={styles.top}>
        <FText style={styles.title} accessibilityRole="header">
          {`${item.type_name || 'Заказ'} №\u2009${id}`}
        </FText>
        {created && (
          <FText style={styles.text}>{getDataWithoutDots(formatDate(created, 'D MMM'))}</FText>
        )}
      </View>
      {!!item.delivery_name && <FText style={styles.text}>{item.delivery_name}</FText>}
      {!!status?.name && (
        <FText style={[styles.text, {color: (isDarkMode ? lighten : darken)(statusColor)}]}>
          {status.name}
        </FText>
      )}
      {!!item.item_count && <FText style={styles.text}>{getContent(item, currencySign)}</FText>}
      <OrderCardPhotoRow photoList={item.item_photo_list} count={item.item_count} imageSize={62} />
      <FormMessage message={message} />
      <Button
        type="primaryM"
        title={props.buttonTitle}
        onPress={() => props.onPressButton(id)}
        isLoading={props.isLoading}
        disabled={props.disabled}
        accessibilityLabel={`${props.buttonTitle} №\u2009${id}`}
        style={styles.button}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {gap: 8, padding: 16, borderWidth: 1, borderRadius: 8, borderColor: theme.barBorder},
  top: {flexDirection: 'row', justifyContent: 'space-between', gap: 8},
  button: {marginTop: 8},
  title: {...Fonts.type.bold16, flexShrink: 1, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textSecondary},
}));
