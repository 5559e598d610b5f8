import type {DeliveryCategory, DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {FormMessage} from 'App/components/forms/FormMessage';
import {Hint} from 'App/components/ui/text/Hint';
import {Constants} from 'App/config/Constants';
import {getHouseKey} from 'App/helpers/delivery/addresses';
import {getCategoryTitle, isDeliveryChecked} from 'App/helpers/delivery/deliveries';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {removeLineBreaksFromString} from 'App/helpers/text/texts';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {isDeliveryChosen} from 'App/screens/order/steps/checkoutSteps';
import {selectedCity} from 'App/store/location';
import {getDeliveryPatch} from 'App/store/order/chosenDelivery';
import {selectDeliveryBlocks} from 'App/store/order/deliveryChoices';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeliveryType} from './DeliveryType';
import {HideBlockButton} from './HideBlockButton';
import {NewPoints} from './NewPoints';
import {RemoteGoodsHint} from './RemoteGoodsHint';
import {useOpenPickupPoints} from './useOpenPickupPoints';

const {deliveryCategories, deliveryTypes} = Constants;
const {manager, pickup, another, courier, car} = deliveryCategories;

const CLEARED_ERRORS = ['deliveryTypeId', 'jp_purchase_id', 'paymentTypeId'] as const;

const ONLY_MANAGER =
  'К сожалению, в этом регионе мы не можем определить доступные способы доставки. Менеджер самостоятельно подберет несколько оптимальных способов доставки и позвонит по указанному вами номеру для подтверждения.';

/**
 * Empty line until the prices have loaded, so that nothing moves under the user's finger when they
 * arrive.
 */
const PENDING_INFO = {date: Constants.unicodeCharacter.noBreakSpace};

const getServices = ({items}: DeliveryCategory): DeliveryService[] => Object.values(items ?? {});

const useCategoryPress = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const push = usePushOnce();
  const openPickupPoints = useOpenPickupPoints();
  const isRussia = useAppSelector(state => selectedCity(state).country === 'RU');

  const selectService = (service?: DeliveryService) => {
    if (service) {
      dispatch(orderDraftActions.updateOrderData(getDeliveryPatch(getState(), {service})));
    }
  };
  const confirmService = (service?: DeliveryService) =>
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Другая служба',
        description: service?.notation ?? '',
        secondButtonTitle: 'Готово',
        onSecondPress: () => selectService(service),
      }),
    );

  return (category: DeliveryCategory) => {
    const {id, isJP} = category;
    const [first] = getServices(category);
    if (isJP) {
      push('JPOrganizer', {title: 'Гурбор', pageType: 'delivery_sp_choice'});
    } else if (id === manager) {
      selectService(first);
    } else if (id === pickup) {
      openPickupPoints();
    } else if (id === another) {
      confirmService(first);
    } else if (id === courier && isRussia) {
      push('MapAddress', {title: 'Укажите адрес доставки'});
    } else if (id !== undefined) {
      push('DeliveriesList', {deliveryCategoryId: id, title: getCategoryTitle(category)});
    }
  };
};

const NoDeliveryHint = () => {
  const {min_order_sum_rur, min_order_sum} = useAppSelector(selectedCity);
  const minimum = min_order_sum_rur || min_order_sum;
  const reason = minimum
    ? `, так как его минимальная сумма для вашего региона — ${minimum} рублей`
    : '';
  return (
    <Hint
      message={`К сожалению, вы не можете оформить заказ${reason}. Вернитесь в каталог и продолжите покупки.`}
    />
  );
};

type CategoryCardProps = {category: DeliveryCategory; order: OrderRecord; onPress: () => void};

const CategoryCard = ({category, order, onPress}: CategoryCardProps) => {
  const dispatch = useAppDispatch();
  const blocks = useAppSelector(selectDeliveryBlocks);
  const {id, tooltip_text} = category;
  const loadedInfo = blocks?.find(block => block.id === id)?.deliveryInfo;
  const explanation = id === car ? removeLineBreaksFromString(tooltip_text) : '';
  const explain = () => dispatch(stuffActions.showSwipeModal('Text', {text: explanation}));
  return (
    <DeliveryType
      category={category}
      order={order}
      deliveryInfo={blocks ? loadedInfo : PENDING_INFO}
      onPress={onPress}
      onPressQuestion={explanation ? explain : undefined}
    />
  );
};

const getChoiceKey = (order: OrderRecord) =>
  [
    order.deliveryTypeId,
    order.pickup_point_id,
    order.jp_purchase_id,
    getHouseKey(order.userDeliveryAddress),
  ].join();

/**
 * Delivery methods for the order. Once the user has chosen one, the others are hidden to make room
 * for its dates.
 */
export const TypesBlock = ({categories}: {categories: DeliveryCategory[]}) => {
  const dispatch = useAppDispatch();
  const order = useAppSelector(selectOrder);
  const {errors} = useAppSelector(selectOrderDraft);
  const choose = useCategoryPress();

  const {deliveryTypeId, jp_purchase_id} = order;
  const isChosen = isDeliveryChosen(order);
  const choice = getChoiceKey(order);
  /**
   * The delivery choice for which the user has expanded the list. After another choice, the list
   * collapses again.
   */
  const [expandedFor, expandFor] = useState('');
  const isCollapsed = isChosen && expandedFor !== choice;

  // Clear the errors after each choice, because they belong to the previous pickup point or
  // address.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each choice
  useEffect(() => {
    dispatch(orderDraftActions.orderClearErrors(CLEARED_ERRORS));
  }, [choice, dispatch]);

  const isOnlyManager = categories.length === 1 && deliveryTypeId === deliveryTypes.manager;
  const hasAvailable = categories.some(({is_enabled}) => is_enabled);
  // If the organisers come first, all other delivery methods are disabled.
  const hasFewMethods = isOnlyManager || !!categories[0]?.isJP || !hasAvailable;
  const error = toMessage(errors.deliveryTypeId ?? errors.jp_purchase_id);
  const isChecked = (category: DeliveryCategory) =>
    isDeliveryChecked(deliveryTypeId, category, !!jp_purchase_id).isChecked;
  const visibleCategories = isCollapsed ? categories.filter(isChecked) : categories;

  return (
    <View style={styles.block} testID="deliveryTypes">
      {categories.length === 0 && <NoDeliveryHint />}
      {isOnlyManager && <Hint message={ONLY_MANAGER} />}
      {hasFewMethods && <RemoteGoodsHint />}
      <NewPoints categories={categories} isChoosing={!isCollapsed} />
      {!isOnlyManager &&
        visibleCategories.map(category => (
          <CategoryCard
            key={category.id ?? 'jp'}
            category={category}
            order={order}
            onPress={() => choose(category)}
          />
        ))}
      <FormMessage message={error} />
      {isChosen && categories.length > 1 && (
        <HideBlockButton
          showOnlySelectType={isCollapsed}
          onPress={() => expandFor(isCollapsed ? choice : '')}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({block: {gap: 16}});
