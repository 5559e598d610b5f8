import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import type {CatalogHandlers} from './state';

/**
 * Actions for the waiting list. Whether the list contains an item is part of the item's status, in
 * the `itemStatus` slice.
 */
export const waitingListActions = createActions({
  addItemToWaitingListRequest: (fields: {
    itemId: number;
    itemSid?: number;
    onSuccess?: (isAdded: boolean) => void;
  }) => fields,
  /** If `isNeedRequest` is false, the server has already removed the item. */
  removeItemFromWaitingList: (fields: {
    itemId: number;
    itemSid?: number;
    isNeedRequest?: boolean;
    onSuccess?: () => void;
  }) => fields,
  /** The waiting list contains other items than its page shows, so the page must reload. */
  waitingListChanged: () => undefined,
});

export const waitingListHandlers: CatalogHandlers<typeof waitingListActions> = {
  WAITING_LIST_CHANGED: state => ({...state, waitingListRevision: state.waitingListRevision + 1}),
};

export const selectWaitingListRevision = ({catalog}: RootState) => catalog.waitingListRevision;
