import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

/** Whoever signs in finds what he had left in his account beside what he has just chosen: he is told before he orders it all. */
export const useJoinedGoods = () => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const hasJoined = useAppSelector(({cart}) => !!cart.hasJoinedGoods);
  useEffect(() => {
    if (isInSight && hasJoined) {
      dispatch(cartActions.joinedGoodsTold());
      dispatch(
        stuffActions.showSnackbar({message: 'В корзину добавились товары из вашего аккаунта'}),
      );
    }
  }, [isInSight, hasJoined, dispatch]);
};
