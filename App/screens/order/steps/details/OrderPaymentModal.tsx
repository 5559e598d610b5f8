import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/answers';
import {removeHtmlTags} from 'App/helpers/text/texts';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

const {waitingPayment} = Constants.pageId;

type OrderPaymentModalProps = {orderId: number; onNavigateToOrder: () => void};

/** Says that an order waits for its money, in the shop's words once they have come. */
export const OrderPaymentModal = ({orderId, onNavigateToOrder}: OrderPaymentModalProps) => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({stuff}) => stuff.infoPages[waitingPayment]);
  useEffect(() => {
    dispatch(stuffActions.pageTextRequest(waitingPayment));
    return () => {
      dispatch(stuffActions.clearPageText(waitingPayment));
    };
  }, [dispatch]);
  return (
    <EmptyData
      type="waitingPayment"
      title={page?.title ?? `Заказ № ${orderId} создан`}
      description={
        page
          ? removeHtmlTags(toText(page.description ?? page.content))
          : 'Он ждёт оплаты. Как только деньги поступят, мы начнём его собирать.'
      }
      onPress={onNavigateToOrder}
    />
  );
};
