/*
 * Shows how the order's sum is made up: goods, cost modifiers, discount, delivery, extra services,
 * bonuses and the total. The numbers come from selectors, and this component only decides which
 * rows appear and what replaces a missing price. An undefined total means that the sum is still
 * being counted. The parent reports a failed load through `hasFailed` and passes `load` to try
 * again.
 */
import {Question} from 'App/components/icons/signs';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {isDeliveryChosen} from 'App/screens/order/steps/checkoutSteps';
import {selectDeliveryCosts} from 'App/store/order/deliveryCosts';
import {orderInfoSelector} from 'App/store/order/summary';
import {selectOrder, selectOrderTotals} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {CostRow} from './CostRow';

type TotalsProps = {
  /** Whether the order's sum failed to load. */
  hasFailed: boolean;
  /**
   * Called when the user presses the retry line, which takes the place of the total after a
   * failure.
   */
  load: () => void;
};

/**
 * Without an `explanation`, the row has no question mark and looks like an ordinary cost.
 */
type ExplainedCostProps = {title: string; cost?: number; explanation?: string};

const ExplainedCost = ({title, cost, explanation}: ExplainedCostProps) => {
  const dispatch = useAppDispatch();
  // The text opens in a modal that is controlled through the store, so the row needs no state of
  // its own.
  const explain = () => dispatch(stuffActions.showSwipeModal('Text', {text: explanation}));
  return (
    <CostRow title={title} cost={cost}>
      {!!explanation && (
        <TouchableOpacity
          onPress={explain}
          hitSlop={14}
          accessibilityRole="button"
          accessibilityLabel="Подробнее"
        >
          <Question />
        </TouchableOpacity>
      )}
    </CostRow>
  );
};

export const TotalValueBlockOrderStep = ({hasFailed, load}: TotalsProps) => {
  // `lastSums` serves only to decide whether the discount row stays while counting. For example,
  // with a last discount of 300 and no total yet, the row appears without a price; if the new
  // discount is 0, it then disappears.
  const {costModifiers, cart_summary_blocks: lastSums} = useAppSelector(orderInfoSelector);
  const {extraService} = useAppSelector(selectDeliveryCosts);
  const {goods, discount, delivery, writeOff, total} = useAppSelector(selectOrderTotals);
  const order = useAppSelector(selectOrder);
  const {promo_code, badge_info: badge, deliveryTypeId, jp_requests} = order;
  const isCounting = total === undefined;
  // If a manager sets the delivery cost later, the totals contain 0. Show a message instead of that
  // price.
  const deliveryCost = deliveryTypeId === Constants.deliveryTypes.manager ? null : delivery;
  // For a joint purchase, the discount of the promo code is unknown until the order is placed.
  const isWithoutCodeDiscount = !!promo_code && !!jp_requests;
  // While the total reloads, keep the line of the last discount, so that the page doesn't jump.
  const hasDiscount = !!(isCounting ? lastSums?.discount : discount);
  // Delivery falls back to a text only if its cost is null or undefined, so a cost of 0 is still
  // passed on as a price. The text then depends on whether a delivery is chosen: the manager will
  // tell the cost, or nothing is selected yet. An extra service without a price is called free
  // only if its flag asks for that. Bonuses are left out while a promo code is set. A failed load
  // replaces just the total, and the rows above it stay.
  return (
    <View style={styles.list} testID="orderTotals">
      <CostRow title="Товары" cost={goods} />
      {costModifiers?.map(({name = '', cost, texts}) => (
        <ExplainedCost key={name} title={name} cost={cost} explanation={texts?.description} />
      ))}
      {hasDiscount && (
        <CostRow title="Скидка" cost={isCounting ? undefined : discount} kind="discount" />
      )}
      <CostRow
        title="Доставка"
        cost={deliveryCost ?? (isDeliveryChosen(order) ? 'Сообщит менеджер' : 'Не выбрана')}
      />
      {Object.values(extraService)
        .filter(({costs}) => costs?.is_visible)
        .map(({id, name = 'Услуга', price, is_zero_price_summary_block_show: isNamedFree}) => (
          <CostRow key={id} title={name} cost={!price && isNamedFree ? 'Бесплатно' : price} />
        ))}
      {!!writeOff && !promo_code && (
        <CostRow title="Спишем бонусы" cost={`-${setDecimalPoint(writeOff, true)}`} kind="bonus" />
      )}
      <Separator />
      {hasFailed ? (
        <RetryLine text="Не удалось узнать сумму заказа." onPress={load} />
      ) : (
        <CostRow
          title={isWithoutCodeDiscount ? 'Итого без промокода' : 'Итого'}
          cost={total}
          kind="total"
        />
      )}
      {!!badge?.text && (
        <FText style={[styles.badge, {color: badge.infoColor || Colors.red}]}>
          {badge.text} <FText style={styles.extra}>{toText(badge.extra)}</FText>
        </FText>
      )}
    </View>
  );
};

/**
 * The badge has no colour here, because it comes with the badge's data, and red is used if there
 * is none.
 */
const styles = StyleSheet.create({
  list: {gap: 12},
  badge: Fonts.type.bold14,
  extra: {...Fonts.type.base14, color: Colors.grey54},
});
