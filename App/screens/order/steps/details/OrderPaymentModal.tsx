/*
 * Tells the user that the order is created but its payment is missing or unclear, with a button
 * that leads to the order. On mount it requests the server's text for unpaid orders; `getTexts`
 * then chooses between the fixed texts and that page, and `EmptyData` shows the result.
 */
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
  /** Set if the app doesn't know whether the order is paid. */
  isUnknown?: boolean;
  onNavigateToOrder: () => void;
};

const UNPAID = 'Он ждёт оплаты. Как только деньги поступят, мы начнём его собирать.';
const UNKNOWN = 'Мы ещё не знаем, прошла ли оплата. Это видно на странице заказа.';
const UNKNOWN_TO_GUEST =
  'Мы ещё не знаем, прошла ли оплата. Проверьте это на странице заказа: войдите в аккаунт или, если указали почту, откройте ссылку из письма.';

/** Once the server's text about unpaid orders has loaded, it replaces `UNPAID`. */
export const OrderPaymentModal = ({
  orderId,
  isUnknown,
  onNavigateToOrder,
}: OrderPaymentModalProps) => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({stuff}) => stuff.infoPages[waitingPayment]);
  const isGuest = !useAppSelector(selectUser);
  useEffect(() => {
    dispatch(stuffActions.pageTextRequest(waitingPayment));
    // Clear the text on unmount, so that the next opening doesn't start with the old one.
    return () => {
      dispatch(stuffActions.clearPageText(waitingPayment));
    };
  }, [dispatch]);

  const getTexts = () => {
    const title = `Заказ № ${orderId} создан`;
    // This case comes first, because the server's text is about unpaid orders, and this one may be
    // paid. Guests get longer instructions, as they have to sign in or use the link from their
    // email.
    if (isUnknown) {
      return {title, description: isGuest ? UNKNOWN_TO_GUEST : UNKNOWN};
    }
    return page
      ? {title: page.title, description: removeHtmlTags(page.text)}
      : {title, description: UNPAID};
  };
  return <EmptyData type="waitingPayment" {...getTexts()} onPress={onNavigateToOrder} />;
};
