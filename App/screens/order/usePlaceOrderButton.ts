import {useAppSelector} from 'App/helpers/hooks/store';

/** Until the order whose answer was lost is found, or isn't there: without a connection that takes minutes. */
export const CHECKING_ORDER = 'Проверяем заказ';

/** For the button whose press places an order: what it says, and when it can be pressed. */
export const usePlaceOrderButton = (title: string) => {
  const placing = useAppSelector(({order}) => order.placing);
  return placing === 'looking'
    ? {title: CHECKING_ORDER, disabled: true}
    : {title, isLoading: !!placing};
};
