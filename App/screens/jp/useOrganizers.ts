import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';

/** The organisers who take this order, page after page; asked for only where they are wanted. */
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
