import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Cart} from 'App/components/icons';
import {AnalogBtn} from 'App/components/items/AnalogBtn';
import {Button, type ButtonType} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {withStableProps} from 'App/components/withStableProps';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getCalcRules, increaseCartQty} from 'App/helpers/item/calculator';
import {announce} from 'App/platform/announce';
import {triggerHaptic} from 'App/platform/haptics';
import {cartActions} from 'App/store/cart';
import {selectItemDeliveryDate} from 'App/store/catalog/delivery';
import {
  selectCartQty,
  selectIsBeingAdded,
  selectIsQtyPending,
  selectItemStatus,
} from 'App/store/itemStatus';
import {isConnectedSelector} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import {getRuleInCart} from './getRuleInCart';
import {Stepper} from './Stepper';
import type {CartButtonItem} from './useCartButton';

export type CalculatorProps = {
  item: CartButtonItem;
  /** Shows a button until the item is in the cart. */
  hasButton?: boolean;
  buttonType?: ButtonType;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  subtitle?: string;
  /** Test ID of the button. */
  testID?: string;
  stepperSize?: 'S' | 'M';
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** The parent is still handling the previous press. */
  isLoading?: boolean;
  /**
   * Called when the user adds the item. For a gift, called with every new quantity instead of
   * changing the cart.
   */
  onUpdateItemInCart?: (item: CartButtonItem, qty?: number) => void;
  /** `oldQty` is only passed for a typed quantity. */
  onChangeQty?: (item: CartButtonItem, qty: number, oldQty?: number) => void;
  /** Position in the list, starting at 1. */
  position?: number;
  /** Shows in which quantities the item is sold. */
  widthRules?: boolean;
  widthRulesStyle?: StyleProp<TextStyle>;
  isCard?: boolean;
  isNewItemRow?: boolean;
  isGift?: boolean;
  /** Replaces the button with a link to similar items, unless the item has a delivery date. */
  switchToAnalog?: boolean;
};

const useCartChanges = (props: CalculatorProps) => {
  const {item, position, isGift, onUpdateItemInCart} = props;
  const {route, algo, rsId} = usePressOrigin();
  const dispatch = useAppDispatch();
  const store = useAppStore();

  const sendAnalytics = () => {
    if (algo) {
      IvuAnalytics.rsAdd(algo, Number(item.sid), position, rsId, route);
    }
  };

  const add = () => {
    triggerHaptic(Constants.hapticTriggerType);
    announce(isGift ? 'Подарок выбран' : 'Товар в корзине');
    if (isGift && onUpdateItemInCart) {
      onUpdateItemInCart(item, 1);
    } else {
      // Some items are only sold in larger quantities, so the first quantity isn't always 1.
      const qty = increaseCartQty(false, 0, selectItemStatus(store.getState(), item.id));
      const {categoryId, offerId}: {categoryId?: number; offerId?: number} = route?.params ?? {};
      dispatch(
        cartActions.cartUpdateItemRequest({item, qty, categoryId: categoryId ?? offerId, position}),
      );
      onUpdateItemInCart?.(item);
    }
    sendAnalytics();
  };

  /** `qtyBeforeTyping` is only set if the user has typed the new quantity. */
  const changeQty = (qty: number, qtyBeforeTyping?: number) => {
    if (isGift && onUpdateItemInCart) {
      onUpdateItemInCart(item, qty);
      return;
    }
    // On the cart screen, set the quantity to 0 instead of removing the item, so that its row stays
    // until the server confirms the removal.
    const isRemoval = !qty && route?.name !== 'Cart';
    if (isRemoval) {
      const isBeingAdded = selectIsBeingAdded(store.getState(), item.id);
      dispatch(cartActions.cartRemoveItemRequest({item, algo, isBeingAdded}));
    } else {
      dispatch(cartActions.cartUpdateItemRequest({item, qty, algo}));
    }
    props.onChangeQty?.(item, qty, qtyBeforeTyping);
    // Report only typed increases here, because `Stepper` reports presses on plus itself.
    if (qtyBeforeTyping && qty > qtyBeforeTyping) {
      sendAnalytics();
    }
  };

  return {add, changeQty, sendAnalytics};
};

const CalculatorBase = (props: CalculatorProps) => {
  const {item} = props;
  const styles = useStyles();
  const {add, changeQty, sendAnalytics} = useCartChanges(props);
  const isInCart = useAppSelector(state => selectCartQty(state, item.id) > 0);
  // A stepper replaces the button once the item is in the cart or the gift is reserved.
  const isButtonShown = props.isGift ? !item.reserved_qty : props.hasButton && !isInCart;

  return (
    <View style={props.style}>
      {isButtonShown ? (
        <AddButton {...props} onPress={add} />
      ) : (
        <Stepper
          item={item}
          size={props.stepperSize}
          updateItemInCart={(_item, qty, qtyBeforeTyping) => changeQty(qty, qtyBeforeTyping)}
          onSendAnalytics={sendAnalytics}
          disabled={props.disabled}
          style={[props.isCard && styles.cardStepper, props.isNewItemRow && styles.newRow]}
        />
      )}
      {props.widthRules && <QuantityRule {...props} isInCart={!isButtonShown} />}
    </View>
  );
};

/**
 * Stepper for the quantity of an item. With `hasButton`, shows a button until the item is in the
 * cart.
 */
export const Calculator = withStableProps(CalculatorBase);

/**
 * Button that adds the item to the cart, with the delivery date as its title if there is one. With
 * `switchToAnalog`, an item without a delivery date gets a link to similar items instead.
 */
const AddButton = (props: CalculatorProps & {onPress: () => void}) => {
  const {item, isGift} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  // Gifts come with the order and have no delivery date of their own.
  const deliveryDate = useAppSelector(state =>
    isGift ? undefined : selectItemDeliveryDate(state, item.id),
  );
  const isQtyPending = useAppSelector(state => selectIsQtyPending(state, item.id));
  const disabled = !useAppSelector(isConnectedSelector) || props.disabled;
  // An item that is out of stock can still be ordered if the server sends a delivery date for it.
  if (props.switchToAnalog && deliveryDate === undefined) {
    return <AnalogBtn itemSid={item.sid} disabled={disabled} />;
  }
  const disabledColor = isDarkMode ? Colors.grey54 : Colors.grey24;
  const cartIcon = {
    Icon: Cart,
    shouldShowIcon: true,
    rowStyle: styles.row,
    iconProps: {size: 20, style: styles.icon, color: disabled ? disabledColor : Colors.cartWhite},
  };
  const getWidthStyle = () => {
    if (props.isNewItemRow) {
      return styles.newRow;
    }
    return props.isCard ? styles.cardButton : styles.button;
  };
  return (
    <Button
      type={props.buttonType}
      title={isGift ? 'Выбрать' : deliveryDate || 'В корзину'}
      subtitle={props.subtitle}
      accessibilityLabel={deliveryDate && `В корзину, ${deliveryDate}`}
      // With a date as the title, only the icon shows that the button adds the item to the cart.
      {...(deliveryDate && cartIcon)}
      onPress={props.onPress}
      isLoading={props.isLoading || isQtyPending}
      disabled={disabled}
      buttonStyle={[getWidthStyle(), props.buttonStyle]}
      textStyle={[!!deliveryDate && styles.titleAfterIcon, props.textStyle]}
      testID={props.testID}
    />
  );
};

/**
 * Rule for items that are sold by the piece. Cards and new rows hide this rule, because users
 * assume it anyway.
 */
const USUAL_RULE = 'по 1 шт';

/** Text about the quantities in which the item is sold. */
const QuantityRule = (props: CalculatorProps & {isInCart: boolean}) => {
  const {item, isCard, isNewItemRow, isInCart, switchToAnalog} = props;
  const styles = useStyles();
  const rule = useAppSelector(state => {
    const status = selectItemStatus(state, item.id);
    if (isInCart) {
      return getRuleInCart(status, selectCartQty(state, item.id));
    }
    return switchToAnalog ? '' : getCalcRules(status);
  });
  const isUsual = (isCard || isNewItemRow) && rule?.includes(USUAL_RULE);
  const text = isUsual ? '' : rule;
  // Unlike cards and old rows, new rows reserve no space for an empty text.
  if (isNewItemRow && !text) {
    return null;
  }
  return (
    <FText style={[styles.rule, isCard ? styles.cardRule : styles.rowRule, props.widthRulesStyle]}>
      {text}
    </FText>
  );
};

const useStyles = themed(theme => ({
  button: {width: '100%'},
  cardButton: {maxWidth: '100%'},
  newRow: {width: 161, marginRight: 8},
  cardStepper: {minHeight: 40},
  icon: {marginRight: 4},
  // Reduce the padding, so that a long date fits on the narrowest cards.
  row: {paddingLeft: 4},
  titleAfterIcon: {paddingLeft: 0, paddingRight: 4},
  rule: {...Fonts.type.base12, color: theme.textMuted, textAlign: 'center', marginTop: 6},
  cardRule: {height: 16},
  rowRule: {width: 150},
}));
