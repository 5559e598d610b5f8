import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Page} from 'App/components/ui/layout/Page';
import {FText} from 'App/components/ui/text/FText';
import {getDeliveryInterval} from 'App/helpers/delivery/deliveryDates';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toList} from 'App/helpers/server/coerce';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {selectReadyItems} from 'App/store/order/deliveryChoices';
import {orderDraftActions} from 'App/store/order/draft';
import {selectDeliveryPlan} from 'App/store/order/shipments';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {usePlaceOrder} from './usePlaceOrder';
import {usePlaceOrderButton} from './usePlaceOrderButton';

/**
 * Returns a function that creates the props of an answer button. A press saves the answer in the
 * order and places the order. If the user closes the page instead, nothing is ordered.
 */
const useAnswer = () => {
  const dispatch = useAppDispatch();
  const {place, isPlacing} = usePlaceOrder();
  const [answer, setAnswer] = useState('');
  const buttonState = usePlaceOrderButton(answer);
  const isAnswered = useRef(false);
  useEffect(() => {
    IvuAnalytics.viewPopupCombinedOrder();
    return () => {
      if (!isAnswered.current) {
        IvuAnalytics.exitePopupCombinedOrder();
      }
    };
  }, []);
  /**
   * `check_ready` contains the invoice ids of the ready items. It is empty if the user doesn't want
   * them with this order.
   */
  const getButton = (title: string, check_ready: string) => ({
    title,
    disabled: isPlacing,
    ...(answer === title && buttonState),
    onPress: () => {
      isAnswered.current = true;
      setAnswer(title);
      IvuAnalytics.clickPopupCombinedOrder(title);
      dispatch(orderDraftActions.updateOrderData({check_ready}));
      place();
    },
  });
  return getButton;
};

/**
 * Asks whether to deliver items of earlier orders, which have arrived at the warehouse, together
 * with this order.
 */
const ReadyForDeliveryItemsScreen = () => {
  const styles = useStyles();
  const {check_ids = '', items} = useAppSelector(selectReadyItems);
  const date = useAppSelector(state => selectDeliveryPlan(state).delivery_dates?.[0]);
  const getButton = useAnswer();
  const interval = getDeliveryInterval(date, {isWithoutWeekday: true}).replaceAll(' ', '\u00a0');
  return (
    <Page>
      <ScrollView contentContainerStyle={fixed.content} testID="readyForDeliveryItemsScreen">
        <FText style={styles.title} accessibilityRole="header">
          Привезти товары вместе с этим заказом?
        </FText>
        <FText style={styles.text}>
          {`Некоторые товары из ваших прошлых заказов уже прибыли на склад, их можно получить ${interval && `${interval}, `}вместе с товарами из этого заказа.`}
        </FText>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={fixed.carousel}
          contentContainerStyle={fixed.photos}
        >
          {toList(items).map(({photoUrl = ''}, index) => (
            <ImageWithErrorHandler
              // biome-ignore lint/suspicious/noArrayIndexKey: several items can have the same photo
              key={index}
              source={{uri: photoUrl}}
              style={fixed.photo}
              hideBackground
            />
          ))}
        </ScrollView>
      </ScrollView>
      <ButtonBar buttons={[getButton('Не нужно', ''), getButton('Привезти', check_ids)]} />
    </Page>
  );
};

export default ReadyForDeliveryItemsScreen;

const useStyles = themed(theme => ({
  title: {...Fonts.type.bold20, color: theme.text, textAlign: 'center', marginBottom: 12},
  text: {
    ...Fonts.type.base16,
    color: theme.text,
    textAlign: 'center',
    alignSelf: 'center',
    maxWidth: 560,
    marginBottom: 48,
  },
}));

const fixed = StyleSheet.create({
  content: {flexGrow: 1, justifyContent: 'center', padding: LAYOUT_INDENT},
  carousel: {flexGrow: 0, marginHorizontal: -LAYOUT_INDENT},
  photos: {flexGrow: 1, justifyContent: 'center', gap: 8, paddingHorizontal: LAYOUT_INDENT},
  photo: {width: 66, height: 66},
});
