/*
 * Edits the order's comment straight in the order draft of the store: each change dispatches a
 * partial update with only `comment`, and the input shows the stored value and its error, without
 * a local copy.
 */
import {Input} from 'App/components/ui/fields/Input';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';

export const OrderCommentBlock = () => {
  const dispatch = useAppDispatch();
  const {values, errors} = useAppSelector(selectOrderDraft);
  return (
    <Input
      value={values.comment}
      error={toMessage(errors.comment)}
      isOnlyError
      onChange={comment => dispatch(orderDraftActions.updateOrderData({comment}))}
      label="Комментарий к заказу"
      placeholder="На что менеджеру стоит обратить внимание"
      multiline
      disableScroll
      testID="orderComment"
    />
  );
};
