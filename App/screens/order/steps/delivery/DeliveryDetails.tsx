import type {Shipment} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {Price} from 'App/components/items/Price';
import {ItemsLeftColumn} from 'App/components/items/row/ItemsLeftColumn';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {TouchableContainer, TouchableContent} from 'App/components/ui/layout/TouchableContainer';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {getDeliveryInterval} from 'App/helpers/delivery/deliveryDates';
import {formatWeight} from 'App/helpers/item/quantities';
import {toList} from 'App/helpers/server/coerce';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {described} from 'App/platform/described';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';

const {currencyRUB, weightedItemParams} = Constants;

type ShipmentItem = NonNullable<Shipment['items']>[number];

const ShipmentItemRow = ({item, testID}: {item: ShipmentItem; testID: string}) => {
  const styles = useStyles();
  const {sid, name, qty = 0, price = 0, is_weighted_goods} = item;
  return (
    <>
      <View style={styles.item} testID={testID}>
        <View style={styles.itemPhoto}>
          <ItemsLeftColumn item={{...item, id: sid ?? 0}} isSinglePhoto />
        </View>
        <View style={styles.itemTexts}>
          <FText style={styles.text} numberOfLines={2} testID="itemName">
            {name}
          </FText>
          <FText style={styles.grey}>{`Арт. ${sid}`}</FText>
          <FText style={styles.text} testID="itemCount">
            {is_weighted_goods ? `${qty / weightedItemParams.divider} кг` : `${qty} шт.`}
          </FText>
          <Price
            price={(price * qty).toFixed(2)}
            currencySign={currencyRUB.grapheme}
            testID="itemPrice"
          />
        </View>
      </View>
      <Separator />
    </>
  );
};

type DeliveryDetailsProps = {
  shipment: Shipment;
  date: OrderDeliveryDate;
  /** Null if a manager sets the price later. */
  cost?: number | null;
};

const writeCost = (cost: DeliveryDetailsProps['cost']) => {
  if (cost === null) {
    return 'Сообщит менеджер';
  }
  return cost ? formatRoubles(cost) : 'Бесплатно';
};

/** Delivery date, price and photos of a shipment. A press opens the list of its items. */
export const DeliveryDetails = ({shipment, date, cost}: DeliveryDetailsProps) => {
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(false);
  const items = toList(shipment.items);
  if (items.length === 0) {
    return <FText style={styles.title}>Посылка</FText>;
  }
  const {stock_name, items_weight} = shipment;
  // Omit the time, because the card shows it separately.
  const dateText = getDeliveryInterval(
    {...date, times: {}},
    {isWithoutWeekday: true, isMonthFull: true},
  );
  const title = ['Доставка', dateText, stock_name && `(${stock_name})`].filter(Boolean).join(' ');
  const count = getItemsProfileDeclension(items.length);
  const weight = items_weight && formatWeight(items_weight);
  const size = weight ? `${count} весом ${weight}` : count;
  const close = () => setIsOpen(false);
  return (
    <>
      <TouchableContainer
        style={styles.details}
        onPress={() => setIsOpen(true)}
        accessibilityRole="button"
        accessibilityLabel={`${title}, ${writeCost(cost)}. Подробнее о посылке`}
        {...described(size)}
        testID="shipmentDetails"
      >
        <View style={styles.header}>
          <FText style={[styles.title, styles.name]}>{title}</FText>
          <FText style={styles.title}>{writeCost(cost)}</FText>
        </View>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          focusable={false}
          testID="shipmentPhotoCarousel"
        >
          <TouchableContent style={styles.photos}>
            {items.map(({img}, index) => (
              <ImageWithErrorHandler
                // biome-ignore lint/suspicious/noArrayIndexKey: a gift can be the same item as a bought one
                key={index}
                source={{uri: img}}
                style={styles.photo}
                isRounded
                testID={`shipmentPhoto-${index}`}
              />
            ))}
          </TouchableContent>
        </ScrollView>
        <FText style={styles.grey}>{size}</FText>
      </TouchableContainer>
      <CustomSwipeModal
        visible={isOpen}
        showHeader
        headerTitle={title}
        headerDescription={[count, weight].filter(Boolean).join(', ')}
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={close}
        onHideModal={close}
      >
        <SheetScrollView testID="shipmentItemsScrollView">
          {items.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a gift can be the same item as a bought one
            <ShipmentItemRow key={index} item={item} testID={`itemRow-${index}`} />
          ))}
        </SheetScrollView>
      </CustomSwipeModal>
    </>
  );
};

const useStyles = themed(theme => ({
  details: {gap: 12},
  header: {flexDirection: 'row', justifyContent: 'space-between', gap: 16},
  title: {...Fonts.type.bold16, color: theme.text},
  name: {flex: 1},
  photos: {flexDirection: 'row', gap: 8},
  photo: {width: 55, height: 55},
  text: {...Fonts.type.base14, color: theme.text},
  grey: {...Fonts.type.base12, color: theme.textMuted},
  item: {flexDirection: 'row', gap: 16, padding: 16},
  itemPhoto: {flex: 35},
  itemTexts: {flex: 65, gap: 4},
}));
