import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import type {CatalogHandlers} from './state';

/** Whether an item is in the waiting list is told by its status, in the `itemStatus` slice. */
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
    onSuccess?: () => void;
  }) => fields,
  /** The waiting list has other goods than its page shows. */
  waitingListChanged: () => undefined,
});

export const waitingListHandlers: CatalogHandlers<typeof waitingListActions> = {
  WAITING_LIST_CHANGED: state => ({...state, waitingListRevision: state.waitingListRevision + 1}),
};

export const selectWaitingListRevision = ({catalog}: RootState) => catalog.waitingListRevision;
