import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {getAuthDialogAction} from 'App/helpers/app/dialogs';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {selectUser} from 'App/store/user';

/** Lets a buyer hear of it when an item is back. A guest signs in first. */
export const useWaitingList = ({id: itemId, sid: itemSid}: Item) => {
  const {dispatch, getState} = useAppStore();
  const isWaiting = useAppSelector(state => !!selectItemStatus(state, itemId).is_in_waiting_list);

  const add = () => dispatch(catalogActions.addItemToWaitingListRequest({itemId, itemSid}));
  const toggle = () => {
    const navigation = getInstance();
    if (isWaiting) {
      dispatch(catalogActions.removeItemFromWaitingList({itemId, itemSid, isNeedRequest: true}));
    } else if (selectUser(getState())) {
      add();
    } else if (navigation) {
      getAuthDialogAction(navigation, undefined, undefined, Constants.alertWaitingListText, add);
    }
  };
  return {isWaiting, toggle};
};
