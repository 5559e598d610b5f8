import {useAppSelector} from 'App/helpers/hooks/store';

/**
 * Shown after a lost response, while the app checks whether the order was placed. If the app is
 * offline, the check waits for the connection.
 */
export const CHECKING_ORDER = 'Проверяем заказ';

export const usePlaceOrderButton = (title: string) => {
  const placing = useAppSelector(({order}) => order.placing);
  return placing === 'looking'
    ? {title: CHECKING_ORDER, disabled: true}
    : {title, isLoading: !!placing};
};
