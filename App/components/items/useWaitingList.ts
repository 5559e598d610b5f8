import type {Item} from 'App/api/records/item';
import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {selectUser} from 'App/store/user';
import {useState} from 'react';

type WaitingListSettings = {
  /**
   * Whether the item was on the waiting list when the server sent it. Used until the item's status
   * is loaded.
   */
  initialIsWaiting?: boolean;
  onRemoved?: () => void;
};

/** Adds an item to the waiting list. `isAdded` is undefined until the response arrives. */
const useAddRequest = ({id: itemId, sid: itemSid}: Item) => {
  const dispatch = useAppDispatch();
  // Store `itemId`, because the component may show another item when the response arrives.
  const [lastRequest, setLastRequest] = useState<{itemId: number; isAdded?: boolean}>();
  const request = lastRequest?.itemId === itemId ? lastRequest : undefined;
  const add = () => {
    setLastRequest({itemId});
    const onSuccess = (isAdded: boolean) =>
      setLastRequest(last => (last?.itemId === itemId ? {itemId, isAdded} : last));
    dispatch(catalogActions.addItemToWaitingListRequest({itemId, itemSid, onSuccess}));
  };
  return {add, isAdded: request?.isAdded, isAdding: !!request && request.isAdded === undefined};
};

/**
 * Adds a sold-out item to the waiting list or removes it. Users on the list are notified when the
 * item is available again. Guests must sign in first.
 */
export const useWaitingList = (
  item: Item,
  {initialIsWaiting = false, onRemoved}: WaitingListSettings = {},
) => {
  const {id: itemId, sid: itemSid} = item;
  const {dispatch, getState} = useAppStore();
  const statusValue = useAppSelector(state => selectItemStatus(state, itemId).is_in_waiting_list);
  const {add, isAdded, isAdding} = useAddRequest(item);
  const isWaiting = statusValue ?? isAdded ?? initialIsWaiting;

  const toggle = () => {
    if (isAdding) {
      return;
    }
    if (isWaiting) {
      dispatch(
        catalogActions.removeItemFromWaitingList({
          itemId,
          itemSid,
          isNeedRequest: true,
          onSuccess: onRemoved,
        }),
      );
    } else if (selectUser(getState())) {
      add();
    } else {
      getAuthDialogAction(Constants.alertWaitingListText, add);
    }
  };
  return {isWaiting, isAdding, toggle};
};
