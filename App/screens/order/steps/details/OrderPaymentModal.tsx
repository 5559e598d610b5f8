import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {removeHtmlTags} from 'App/helpers/text/texts';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {useEffect} from 'react';

const {waitingPayment} = Constants.pageId;

type OrderPaymentModalProps = {
  orderId: number;
  /** Nobody can tell whether the money has come. */
  isUnknown?: boolean;
  onNavigateToOrder: () => void;
};

const UNPAID = 'Он ждёт оплаты. Как только деньги поступят, мы начнём его собирать.';
const UNKNOWN = 'Мы ещё не знаем, прошла ли оплата. Это видно на странице заказа.';
const UNKNOWN_TO_GUEST =
  'Мы ещё не знаем, прошла ли оплата. Проверьте это на странице заказа: войдите в аккаунт или, если указали почту, откройте ссылку из письма.';

/** Says that an order waits for its money, in the shop's words once they have come. */
export const OrderPaymentModal = ({
  orderId,
  isUnknown,
  onNavigateToOrder,
}: OrderPaymentModalProps) => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({stuff}) => stuff.infoPages[waitingPayment]);
  const isGuest = !useAppSelector(selectUser);
  const unknown = isGuest ? UNKNOWN_TO_GUEST : UNKNOWN;
  useEffect(() => {
    dispatch(stuffActions.pageTextRequest(waitingPayment));
    return () => {
      dispatch(stuffActions.clearPageText(waitingPayment));
    };
  }, [dispatch]);
  return (
    <EmptyData
      type="waitingPayment"
      {...(page && !isUnknown
        ? {title: page.title, description: removeHtmlTags(page.text)}
        : {title: `Заказ № ${orderId} создан`, description: isUnknown ? unknown : UNPAID})}
      onPress={onNavigateToOrder}
    />
  );
};
