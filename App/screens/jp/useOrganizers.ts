import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';

/** Loads the organisers who accept this order, page by page. */
export const useOrganizers = (isWanted = true) => {
  const dispatch = useAppDispatch();
  const request = useAppSelector(selectJPOrganizerRequest);
  const pages = useAppSelector(({order}) => order.jpOrganizers);
  return usePagedList(pages, {
    queryKey: request.queryKey,
    load: page => dispatch(organizerActions.jpOrganizerRequest({...request, page})),
    isReady: isWanted && request.sum !== undefined,
  });
};
