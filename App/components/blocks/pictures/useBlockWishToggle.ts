import {useWishToggle} from 'App/components/wish/useWishToggle';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/coerce';
import {wishActions} from 'App/store/wish';

/** The heart of an item that a server tells of: what it sent counts until the item's status is known. */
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
