import type {JPRequest} from 'App/api/records/jp';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {jpActions, requestsInOrderSelector, selectIsConfirming, selectPurchase} from 'App/store/jp';
import {stuffActions} from 'App/store/stuff';

const {transferredToOrg, reservedByProvider, confirmedByOrg} = Constants.jpRequestStatus;

/**
 * Returns what the organiser can do with a participant's request, starting with the most likely
 * action.
 */
export const useRequestActions = ({id, jp_order}: JPRequest) => {
  const dispatch = useAppDispatch();
  const isConfirming = useAppSelector(state => selectIsConfirming(state, id));
  const isInOrder = useAppSelector(state => requestsInOrderSelector(state).includes(id));
  // The server expects the whole selection, so a request can only be added after the purchase is
  // loaded.
  const isOrderKnown = useAppSelector(state => !!selectPurchase(state));
  const status = jp_order?.jp_order_status_id;
  const isReserved = status === reservedByProvider || status === confirmedByOrg;
  const setInOrder = (isSelected: boolean) => () => {
    dispatch(jpActions.addOrDeleteFromOrderRequest({requestId: id, isInOrder: isSelected}));
  };

  const actions = [
    {
      label: 'Подтвердить заявку',
      isOffered: status === reservedByProvider,
      run: () => void dispatch(jpActions.confirmOrderRequest(id)),
    },
    {
      label: 'Добавить в заказ',
      isOffered: isReserved && isOrderKnown && !isInOrder,
      run: setInOrder(true),
    },
    {label: 'Убрать из заказа', isOffered: isInOrder, run: setInOrder(false)},
    {
      label: 'Отклонить',
      isOffered: isReserved || status === transferredToOrg,
      run: () => void dispatch(stuffActions.showSwipeModal('DeclineRequest', {requestId: id})),
    },
  ];
  return {actions: actions.filter(({isOffered}) => isOffered), isConfirming};
};
