import {useWishToggle} from 'App/components/wish/useWishToggle';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/coerce';
import {wishActions} from 'App/store/wish';

/**
 * State of a favourites button in a server-driven block. Uses the state from the server until the
 * item's status is loaded.
 */
export const useBlockWishToggle = ({itemId: sentId, wishItemId}: Fields = {}) => {
  const itemId = Number(sentId) || 0;
  const dispatch = useAppDispatch();
  return useWishToggle({
    itemID: itemId,
    isInWish: !!wishItemId,
    disabled: !itemId,
    onAction: isWished => dispatch(wishActions.addShortWishItemRequest({itemId, isWished})),
  });
};
