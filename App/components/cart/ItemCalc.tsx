import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemStatus} from 'App/api/records/item';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getCalcRules, increaseCartQty} from 'App/helpers/item/calculator';
import {openCart} from 'App/navigation/openCart';
import {triggerHaptic} from 'App/platform/haptics';
import {cartActions} from 'App/store/cart';
import {
  selectCartQty,
  selectIsBeingAdded,
  selectIsQtyPending,
  selectItemStatus,
} from 'App/store/itemStatus';
import {isConnectedSelector, showOffline} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import Animated, {FadeInRight, LayoutAnimationConfig} from 'react-native-reanimated';
import {getRuleInCart} from './getRuleInCart';
import {Stepper} from './Stepper';
import type {CartButtonItem} from './useCartButton';

type ItemCalcProps = {
  item: CartButtonItem;
  /** Second line of the button "В корзину". */
  subtitle?: string;
  /** Remaining stock, shown below once the item is in the cart. */
  balance?: string;
  onSuccessUpdate?: () => void;
  onPressCart?: () => void;
  hideRules?: boolean;
};

const SLIDE_MS = 200;

type NotesProps = {status: ItemStatus; inCart: number; balance?: string};

/**
 * Text about the quantities in which the item is sold. Once the item is in the cart, also shows the
 * remaining stock.
 */
const Notes = ({status, inCart, balance}: NotesProps) => {
  const styles = useStyles();
  const notes = inCart ? [balance, getRuleInCart(status, inCart)] : [getCalcRules(status)];
  if (!notes.some(Boolean)) {
    return null;
  }
  return (
    <View style={styles.notes}>
      {/* Both notes keep their half of the row, even if one is empty. */}
      {notes.map((note, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the order never changes
        <FText key={index} style={styles.note}>
          {note}
        </FText>
      ))}
    </View>
  );
};

/**
 * Cart button of a single item, for example on its page. Once the item is in the cart, shows a link
 * to the cart and a stepper for the quantity.
 */
export const ItemCalc = (props: ItemCalcProps) => {
  const {item, onSuccessUpdate: onSuccess} = props;
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const styles = useStyles();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const inCart = useAppSelector(state => selectCartQty(state, item.id));
  const isQtyPending = useAppSelector(state => selectIsQtyPending(state, item.id));

  const update = (_item: CartButtonItem, qty: number) => {
    if (qty) {
      dispatch(cartActions.cartUpdateItemRequest({item, qty, onSuccess, isItemView: true}));
    } else {
      const isBeingAdded = selectIsBeingAdded(getState(), item.id);
      dispatch(cartActions.cartRemoveItemRequest({item, onSuccess, isBeingAdded}));
    }
  };
  const add = () => {
    if (isConnectedSelector(getState())) {
      triggerHaptic(Constants.hapticTriggerType);
      // Some items are only sold in larger quantities, so the first quantity isn't always 1.
      const firstQty = increaseCartQty(false, 0, status);
      update(item, firstQty);
    } else {
      dispatch(showOffline());
    }
  };
  const goToCart = () => {
    openCart();
    IvuAnalytics.toCartFromItem(route);
    props.onPressCart?.();
  };

  return (
    <View testID="itemCalc">
      <View style={styles.row}>
        {/* If the item is already in the cart, show the stepper without an animation. */}
        <LayoutAnimationConfig skipEntering>
          {inCart ? (
            <>
              <Button
                type="subtitle"
                title="В корзине"
                subtitle="Перейти"
                onPress={goToCart}
                style={styles.button}
                buttonStyle={styles.inCart}
                testID="goToCart"
              />
              <Animated.View entering={FadeInRight.duration(SLIDE_MS)} style={styles.stepper}>
                <Stepper size="M" item={item} updateItemInCart={update} withoutTimerUpdate />
              </Animated.View>
            </>
          ) : (
            <Button
              type="subtitle"
              title="В корзину"
              subtitle={props.subtitle}
              onPress={add}
              isLoading={isQtyPending}
              style={styles.button}
              testID="addToCart"
            />
          )}
        </LayoutAnimationConfig>
      </View>
      {!props.hideRules && <Notes status={status} inCart={inCart} balance={props.balance} />}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  button: {flex: 1},
  inCart: {backgroundColor: Colors.teal},
  stepper: {flex: 1},
  notes: {flexDirection: 'row', columnGap: 16, marginTop: 6},
  note: {...Fonts.type.base12, flex: 1, textAlign: 'center', color: theme.textMuted},
}));
