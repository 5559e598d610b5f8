import {createActions} from 'App/store/actions';

/** Whether an item is in the list stands with its status. */
export const waitingListActions = createActions({
  addItemToWaitingListRequest: (fields: {
    itemId: number;
    itemSid?: number;
    onSuccess?: (isAdded: boolean) => void;
  }) => fields,
  /** Without `isNeedRequest` the server has removed the item already. */
  removeItemFromWaitingList: (fields: {
    itemId: number;
    itemSid?: number;
    isNeedRequest?: boolean;
  }) => fields,
});
