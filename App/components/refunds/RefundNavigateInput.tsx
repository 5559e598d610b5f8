import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {refundFormActions, selectRefundCounterparties} from 'App/store/order/refundForm';
import {useState} from 'react';

const TITLE = 'Кому вернуть деньги';

/** Whom the money goes back to: each counterparty has a form of his own. */
export const RefundNavigateInput = () => {
  const dispatch = useAppDispatch();
  const counterparties = useAppSelector(selectRefundCounterparties);
  const active = useAppSelector(({order}) => order.activeCounterparty);
  const [isChoosing, setIsChoosing] = useState(false);
  const field = {label: TITLE, value: active?.name, testID: 'refundCounterparty'};
  if (counterparties.length < 2) {
    return <Input {...field} editable={false} />;
  }
  return (
    <>
      <TouchableInputLike {...field} onPress={() => setIsChoosing(true)} />
      <ModalWithList
        visibleModal={isChoosing}
        title={TITLE}
        // Some share their name.
        data={counterparties.map(counterparty => ({option: counterparty, name: counterparty.name}))}
        selected={active}
        onPress={counterparty => () => {
          setIsChoosing(false);
          if (counterparty !== active) {
            dispatch(refundFormActions.setActiveCounterparty(counterparty));
          }
        }}
        onPressHideModal={() => setIsChoosing(false)}
      />
    </>
  );
};
