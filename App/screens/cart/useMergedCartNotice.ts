import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

/** Whoever signs in finds what he had left in his account beside what he has just chosen: he is told before he orders it all. */
export const useMergedCartNotice = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const hasJoined = useAppSelector(({cart}) => !!cart.hasMergedItems);
  useEffect(() => {
    if (isFocused && hasJoined) {
      dispatch(cartActions.joinedGoodsTold());
      dispatch(
        stuffActions.showSnackbar({message: 'В корзину добавились товары из вашего аккаунта'}),
      );
    }
  }, [isFocused, hasJoined, dispatch]);
};
