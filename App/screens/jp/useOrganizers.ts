import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';

/** The organisers who take this order, page after page. */
export const useOrganizers = () => {
  const dispatch = useAppDispatch();
  const request = useAppSelector(selectJPOrganizerRequest);
  const pages = useAppSelector(({order}) => order.jpOrganizers);
  return usePages(pages, {
    question: request.question,
    load: page => dispatch(organizerActions.jpOrganizerRequest({...request, page})),
    isReady: request.sum !== undefined,
  });
};
