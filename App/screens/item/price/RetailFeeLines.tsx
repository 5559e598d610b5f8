import type {Item} from 'App/api/records/item';
import {RetailFee} from 'App/components/items/Markup';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {replaceInTemplate} from 'App/helpers/text/templates';
import {cartActions} from 'App/store/cart';
import {selectCartQty, selectItemStatus} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {TouchableOpacity} from 'react-native';

/**
 * Extra fee for small quantities, and the quantity from which it doesn't apply. A press puts that
 * quantity in the cart.
 */
export const RetailFeeLines = ({item}: {item: Item}) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const fee = useAppSelector(state => selectItemStatus(state, item.id).retail_fee_markup);
  const inCart = useAppSelector(state => selectCartQty(state, item.id));
  if (!fee?.cost) {
    return null;
  }
  const {count: qty = 0} = fee;
  const text = replaceInTemplate(fee.templates?.modal_count_text, fee);
  return (
    <>
      <RetailFee
        item={item}
        style={{
          ...Fonts.type.base14,
          marginTop: 8,
          color: theme.warning,
        }}
      />
      {!!text && (
        <TouchableOpacity
          // Don't let a press reduce a larger quantity that is already in the cart.
          disabled={qty <= inCart}
          onPress={() =>
            dispatch(cartActions.cartUpdateItemRequest({item, qty, categoryId: item.categoryId}))
          }
          accessibilityRole="button"
        >
          <FText style={[Fonts.type.base14, {color: theme.accent}]}>{text}</FText>
        </TouchableOpacity>
      )}
    </>
  );
};
