import type {ActiveOrder} from 'App/api/records/order';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {darken, getStatusColor} from 'App/helpers/colors/colors';
import {formatDate, readDate} from 'App/helpers/dates/dates';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension, pluralize} from 'App/helpers/text/plurals';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {OrderCardPhotoRow} from './OrderCardPhotoRow';

type OrderItemProps = {
  item: ActiveOrder;
  buttonTitle: string;
  /** Gets the order's id. */
  onPressButton: (orderId: number) => void;
  currencySign?: string;
};

const getSize = ({item_count, unit_count, total_cost}: ActiveOrder, currencySign: string) => {
  const units = unit_count
    ? ` (${unit_count} ${pluralize(unit_count, 'единица', 'единицы', 'единиц')})`
    : '';
  return `${getItemsProfileDeclension(item_count)}${units} на ${setDecimalPoint(total_cost)}${currencySign}`;
};

/** One of the orders to choose from. */
export const OrderItem = ({
  item,
  buttonTitle,
  onPressButton,
  currencySign = '',
}: OrderItemProps) => {
  const {id, status, delivery_name, item_count} = item;
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const created = readDate(item.created_at);
  const color = getStatusColor(status?.color);
  return (
    <View style={styles.card} testID={`activeOrder-${id}`}>
      <View style={styles.header}>
        <FText style={styles.title}>{`${item.type_name || 'Заказ'} №\u2009${id}`}</FText>
        {created && <FText style={styles.small}>{formatDate(created, 'D MMM')}</FText>}
      </View>
      {!!delivery_name && <FText style={styles.text}>{delivery_name}</FText>}
      {!!status?.name && (
        <FText style={[styles.text, {color: isDarkMode ? color : darken(color)}]}>
          {status.name}
        </FText>
      )}
      {!!item_count && <FText style={styles.text}>{getSize(item, currencySign)}</FText>}
      <OrderCardPhotoRow photoList={item.item_photo_list} count={item_count} imageSize={62} />
      <Button type="primaryM" title={buttonTitle} onPress={() => onPressButton(id)} />
    </View>
  );
};

const getStyles = themed(isDarkMode => {
  const color = isDarkMode ? Colors.white : Colors.grey87;
  return {
    card: {
      rowGap: 8,
      padding: 16,
      borderRadius: 8,
      backgroundColor: isDarkMode ? Colors.darkSurface : Colors.white,
      boxShadow: '0 1px 4px rgba(0, 0, 0, 0.16)',
    },
    header: {flexDirection: 'row', justifyContent: 'space-between', columnGap: 8},
    title: {...Fonts.type.bold16, flex: 1, color},
    text: {...Fonts.type.base14, color},
    small: {...Fonts.type.base12, color: isDarkMode ? Colors.darkSecondary : Colors.grey54},
  };
});
