import type {Item} from 'App/api/records/item';
import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {selectUser} from 'App/store/user';
import {useState} from 'react';

type WaitingListSettings = {
  /**
   * Whether the item was on the waiting list when the server sent it. Used until the item's status
   * is loaded.
   */
  isSentWaiting?: boolean;
  onRemoved?: () => void;
};

/**
 * Adds a sold-out item to the waiting list or removes it. Users on the list are notified when the
 * item is available again. Guests must sign in first.
 */
export const useWaitingList = (
  {id: itemId, sid: itemSid}: Item,
  {isSentWaiting = false, onRemoved}: WaitingListSettings = {},
) => {
  const {dispatch, getState} = useAppStore();
  const statusValue = useAppSelector(state => selectItemStatus(state, itemId).is_in_waiting_list);
  // `isAdded` is undefined until the response arrives. `itemId` is stored because the component may
  // show another item by then.
  const [lastRequest, setLastRequest] = useState<{itemId: number; isAdded?: boolean}>();
  const itemRequest = lastRequest?.itemId === itemId ? lastRequest : undefined;
  const isWaiting = statusValue ?? itemRequest?.isAdded ?? isSentWaiting;
  const isAdding = !!itemRequest && itemRequest.isAdded === undefined;

  const add = () => {
    setLastRequest({itemId});
    const onSuccess = (isAdded: boolean) =>
      setLastRequest(last => (last?.itemId === itemId ? {itemId, isAdded} : last));
    dispatch(catalogActions.addItemToWaitingListRequest({itemId, itemSid, onSuccess}));
  };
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
