import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {refundFormActions, selectRefundCounterparties} from 'App/store/order/refundForm';
import {useState} from 'react';

const TITLE = 'Кому вернуть деньги';

/** Selects the counterparty who gets the money back. Each counterparty has its own form. */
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
        // Options are objects, because several counterparties may have the same name.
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
