import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

/**
 * Shows a message if signing in has added items from the user's account to the cart. Otherwise, the
 * user might order these by mistake.
 */
export const useMergedCartNotice = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const hasMergedItems = useAppSelector(({cart}) => !!cart.hasMergedItems);
  useEffect(() => {
    if (isFocused && hasMergedItems) {
      dispatch(cartActions.mergedItemsNoticeShown());
      dispatch(
        stuffActions.showSnackbar({message: 'В корзину добавились товары из вашего аккаунта'}),
      );
    }
  }, [isFocused, hasMergedItems, dispatch]);
};
